import { asSent, type IdForms, NUMBER } from './normalized';

/** Back ends write whole numbers longer than JavaScript can hold. Nearly every answer tells at once that it has none. */
const MAY_BE_LONG = /(^|[:[,])\s*-?\d{16}/;
const PARTS = /"(?:[^"\\]|\\.)*"|(?<![\d.])-?\d{16,}(?![\d.eE])/g;
const withLongNumbers = (text: string) =>
  MAY_BE_LONG.test(text)
    ? text.replace(PARTS, (part) =>
        part.startsWith('"') || Number.isSafeInteger(Number(part)) ? part : `"${NUMBER}${part}"`,
      )
    : text;

/** Parses JSON without changing its long numbers: they become strings behind the mark `NUMBER`. What is none stays a text. */
export function readJson(text: string): unknown {
  try {
    return JSON.parse(withLongNumbers(text));
  } catch {
    return text;
  }
}

const NUMBERS = new RegExp(`"${NUMBER}(-?\\d+)"`, 'g');
/** A body as the back end writes it itself. */
export const writeJson = (content: unknown, { write }: IdForms) =>
  JSON.stringify(asSent(content, write)).replace(NUMBERS, '$1');
