interface Row {
  total: number;
  iconSize: number;
  iconSpace: number;
  enableHalf: boolean;
}

/** The score that a finger means, so many pixels right of the first star's left edge. */
export function starScore(offset: number, { total, iconSize, iconSpace, enableHalf }: Row): number {
  if (offset <= 0) return 0;
  const step = iconSize + iconSpace;
  const whole = Math.floor(offset / step);
  if (whole >= total) return total;
  const inside = offset - whole * step;
  if (inside === 0) return whole;
  return enableHalf && inside <= iconSize / 2 ? whole + 0.5 : whole + 1;
}

/** How much of a star is lit. */
export const starLook = (value: number, place: number) =>
  value >= place + 1 ? 'full' : value > place ? 'half' : 'empty';
