/**
 * For how long the same code isn't read again: while it is held before the camera, so that whoever shows it again is
 * read again; or for the whole stay of the screen in front. With `single` no other code is read in that stay either. What
 * is still held when the screen comes back has been read.
 */
export type Once = 'showing' | 'stay' | 'single';

/**
 * The codes that were read, for how many pictures each has been missing since, and whether it was read before the screen
 * came back.
 */
export type ReadCodes = Map<string, { missing: number; isOlder?: boolean }>;

export const noteRead = (read: ReadCodes, code: string) => void read.set(code, { missing: 0 });

/** So many pictures in a row without a code mean that it has left; one alone may only have been blurred. */
const GONE = 6;
/** The screen has come back, and nobody knows yet whether the code is still there. */
const UNKNOWN = Number.POSITIVE_INFINITY;

/** Whoever was away for so long has put down what they held before the camera, and shows it again on purpose. */
const LONG_AWAY = 3000;

/** The screen has come back to the front, after so many milliseconds. */
export function comeBack(read: ReadCodes, once: Once, away: number) {
  if (once === 'showing' && away > LONG_AWAY) read.clear();
  for (const code of read.keys()) read.set(code, { missing: UNKNOWN, isOlder: true });
}

/** Notes what a sharp picture shows. Answers its first code that is still to be read. */
export function unreadIn(picture: readonly string[], read: ReadCodes, once: Once): string | undefined {
  for (const [code, seen] of read) {
    seen.missing = picture.includes(code) ? 0 : seen.missing + 1;
    if (seen.missing >= GONE && (once === 'showing' || seen.isOlder)) read.delete(code);
  }
  return picture.find((code) => code && !read.has(code));
}
