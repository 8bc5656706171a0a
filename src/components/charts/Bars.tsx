import { useLayoutEffect, useRef } from 'react';

interface BarsProps {
  /** From the oldest to the newest. */
  bars: { label: string; value: number }[];
  /** As the colour of a text: "text-sales". */
  colour?: string;
}

const FLOOR = 120;
const TOP = 20;

/** Figures over time: the newest is strong, the others pale, and only the highest and the newest say their value. */
export const Bars = ({ bars, colour = 'text-select' }: BarsProps) => {
  const box = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    // Grown letters make the picture wider than the phone: the newest figure is what people look for.
    if (box.current) box.current.scrollLeft = box.current.scrollWidth;
  }, [bars]);
  const width = Math.max(336, bars.length * 28);
  const step = width / bars.length;
  const highest = Math.max(...bars.map(({ value }) => value));
  const first = bars.findIndex(({ value }) => value === highest);
  return (
    <div ref={box} className="overflow-x-auto [scrollbar-width:none]">
      <svg
        role="img"
        aria-label={bars.map(({ label, value }) => `${label} ${value}`).join('，')}
        viewBox={`0 0 ${width} ${FLOOR + 20}`}
        style={{ minWidth: `calc(${width}px * var(--font-scale))` }}
        className="block w-full text-[12px]"
      >
        <path d={`M0 ${FLOOR}H${width}`} className="stroke-line" />
        {bars.map(({ label, value }, index) => {
          const isNewest = index === bars.length - 1;
          const height = highest > 0 ? (value / highest) * (FLOOR - TOP) : 0;
          const middle = step * (index + 0.5);
          return (
            <g key={label} textAnchor="middle">
              <rect
                x={middle - 8}
                y={FLOOR - height}
                width="16"
                height={height}
                rx="4"
                fill="currentColor"
                className={`${colour} ${isNewest ? '' : 'opacity-25'}`}
              />
              {(isNewest || index === first) && (
                <text x={middle} y={FLOOR - height - 6} className="fill-ink font-semibold">
                  {value}
                </text>
              )}
              <text x={middle} y={FLOOR + 16} className="fill-soft">
                {label}
              </text>
            </g>
          );
        })}
      </svg>
    </div>
  );
};
