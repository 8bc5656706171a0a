/** The ends and the middle of an axis on which all values have room: round numbers, and always zero. */
export function axis(values: readonly number[]): { low: number; high: number } {
  const reach = (end: number) => {
    if (!end) return 0;
    const unit = 10 ** Math.floor(Math.log10(Math.abs(end)));
    const steps = [1, 2, 4, 6, 8, 10].find((each) => each * unit >= Math.abs(end) * 0.999_999) ?? 10;
    return Math.sign(end) * steps * unit;
  };
  const low = reach(Math.min(0, ...values));
  const high = reach(Math.max(0, ...values));
  return { low, high: low || high ? high : 1 };
}

/** The two values that a chart names: the highest and the newest. */
export function named(values: readonly (number | null | undefined)[]): number[] {
  const known = values.flatMap((value, place) => (typeof value === 'number' ? [place] : []));
  const newest = known.at(-1);
  if (newest === undefined) return [];
  const highest = known.reduce((best, place) => (values[place]! > values[best]! ? place : best));
  return highest === newest ? [newest] : [highest, newest];
}

/** Which of many labels have room, counted from the newest: every one, every second, … */
export const fits = (labels: readonly string[], step: number) => {
  // A Chinese character is half as wide again as a digit.
  const widest = Math.max(...labels.map((label) => [...label].reduce((sum, sign) => sum + (sign > '⺀' ? 12 : 8), 0)));
  const every = Math.max(1, Math.ceil(widest / step));
  return (place: number) => (labels.length - 1 - place) % every === 0;
};
