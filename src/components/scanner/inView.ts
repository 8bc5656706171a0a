/** So many pictures in a row without a code mean that it has left; one alone may only have been blurred. */
const GONE = 6;

/** Tells which codes of a picture have newly come into view. `inView` counts for how many pictures each was missing. */
export function newInView(inView: Map<string, number>, codes: readonly string[]): string[] {
  for (const [code, missing] of inView) {
    if (codes.includes(code)) inView.set(code, 0);
    else if (missing + 1 >= GONE) inView.delete(code);
    else inView.set(code, missing + 1);
  }
  const fresh = codes.filter((code, place) => code && !inView.has(code) && codes.indexOf(code) === place);
  for (const code of fresh) inView.set(code, 0);
  return fresh;
}
