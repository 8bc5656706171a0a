/** Texts, in which a digit is none of a number, and numbers. */
const PARTS = /(?<!\\)"[^"\\]*(?:\\.[^"\\]*)*"|-?\d[\d.eE+-]*/g;

/** JSON whose numbers are texts behind a mark where JavaScript would write them otherwise, such as long ids and 1.0. */
export const withExactNumbers = (json: string, mark = '') =>
  json.replace(PARTS, (part) =>
    part.startsWith('"') || String(JSON.parse(part)) === part ? part : `"${mark}${part}"`,
  );

const MARK = '\uE000';
const NUMBERS = new RegExp(`"${MARK}([\\d.eE+-]+)"`, 'g');

/** What a request says, to be written again with the same numbers. */
export const readJson = (json: string): unknown => (json ? JSON.parse(withExactNumbers(json, MARK)) : undefined);
export const writeJson = (content: unknown) => JSON.stringify(content).replace(NUMBERS, '$1');
