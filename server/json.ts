/** The strings and the numbers in a JSON text. */
const PARTS = /(?<!\\)"[^"\\]*(?:\\.[^"\\]*)*"|-?\d[\d.eE+-]*/g;

/** Turns numbers that JavaScript would change, such as long ids and 1.0, into strings that begin with a mark. */
export const withExactNumbers = (json: string, mark = '') =>
  json.replace(PARTS, (part) =>
    part.startsWith('"') || String(JSON.parse(part)) === part ? part : `"${mark}${part}"`,
  );

/** Begins a string that is written as a number: JavaScript can't hold one of so many digits. */
export const MARK = '\uE000';
const NUMBERS = new RegExp(`(?<!\\\\)"${MARK}([\\d.eE+-]+)"`, 'g');

/** Parses and writes JSON without changing its numbers. */
export const readJson = (json: string): unknown => (json ? JSON.parse(withExactNumbers(json, MARK)) : undefined);
export const writeJson = (content: unknown) => JSON.stringify(content).replace(NUMBERS, '$1');
