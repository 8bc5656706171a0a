/** A figure as back ends and people write it, by itself or as an amount: "9,876.05", "￥89.50元", "45%", "1E+2", "08", ".5". */
const WRITTEN = /^\s*[¥￥]?\s*([+-]?(?=\.?\d)(?:\d*|\d{1,3}(?:,\d{3})+)(?:\.\d*)?(?:e[+-]?\d+)?)\s*[元%]?\s*$/i;

/** A figure without what reckoning has left behind its last decimal, such as 12.00000000000036. */
const withoutNoise = (figure: number) => {
  if (Number.isInteger(figure) || !(Math.abs(figure) < 1e9)) return figure;
  const near = Math.round(figure * 1e6) / 1e6;
  return Math.abs(near - figure) < 1e-9 ? near : figure;
};

/** The figure that a back end has told, in whichever way it writes it; nothing where there is none. */
export function figureIn(told: unknown): number | undefined {
  const text = typeof told === 'string' ? WRITTEN.exec(told)?.[1]?.replaceAll(',', '') : told;
  const figure = typeof text === 'string' || typeof text === 'number' ? Number(text) : Number.NaN;
  return Number.isFinite(figure) ? withoutNoise(figure) : undefined;
}
