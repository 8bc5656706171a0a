/** A figure as the form holds it, however it is stored: "1,200", "60%". One of 0 is as good as none. */
export function figure(value?: string | number | null): string {
  const text = String(value ?? '').replace(/[,，%\s]/g, '');
  return Number(text) === 0 ? '' : text;
}

/** The same in words, "1200万元"; nothing without one. */
export function figureWords(value: string | number | null | undefined, unit: string) {
  const text = figure(value);
  if (!text) return undefined;
  return Number.isNaN(Number(text)) ? text : `${text}${unit}`;
}
