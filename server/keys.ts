import { Readable } from 'node:stream';
import { type BackEnd, env } from './backEnds';

/** The letters and digits of a text, without escapes and punctuation: a key is found in a URL, in JSON and in HTML alike. */
const lettersOf = (text: string) =>
  text.replace(/%(25)*[0-9a-f]{2}|\\u[0-9a-f]{4}|&#x?[0-9a-f]+;|\\[bfnrt]|[^a-z0-9]+/gi, '');

/** A shorter key would be found in ordinary words by chance. */
const SHORTEST = 6;

/** What this server sends to a back end and no phone may see: its keys, also as a Basic header encodes them. */
const secretsOf = ({ keys = [], headers }: BackEnd) => {
  const [, lent = ''] = /^Basic (.+)/.exec(headers?.().authorization ?? '') ?? [];
  const password = String(Buffer.from(lent, 'base64')).replace(/^[^:]*:/, '');
  return [...keys.map(env), lent, password].map(lettersOf).filter((letters) => letters.length >= SHORTEST);
};

/** Whether a text from a back end contains such a secret. */
export function tellsKey(backEnd: BackEnd, text: string) {
  const letters = lettersOf(text);
  return secretsOf(backEnd).some((secret) => letters.includes(secret));
}

/** So many characters of an answer are searched. Only files are longer. */
const LONGEST = 65_536;

/** An answer in whose beginning no key stands. */
export async function withoutKey(answer: Readable, backEnd: BackEnd): Promise<Readable> {
  let read = Buffer.alloc(0);
  for await (const part of answer.iterator({ destroyOnReturn: false })) {
    read = Buffer.concat([read, part]);
    if (read.length >= LONGEST) break;
  }
  if (tellsKey(backEnd, read.toString('latin1'))) throw 'repeats a key';
  if (answer.readableEnded) return Readable.from([read]);
  answer.unshift(read);
  return answer;
}

/** The fields of an error answer that the phones read. */
const WORDS = ['code', 'error', 'error_description', 'message', 'msg'];

/**
 * The error answer of a service with keys, reduced to its code and its words for the user. It may quote the request, cut
 * off anywhere, and a part of a key can't be recognised.
 */
export function refusalOf(answer: string): object {
  const isCode = (value: unknown) => /^(\d{1,6}|[a-z]+(_[a-z]+){0,4})$/i.test(String(value));
  try {
    const told = Object.entries(JSON.parse(answer) ?? {}).filter(
      ([name, value]) => WORDS.includes(name) && (isCode(value) || !/[!-~]{6}/.test(String(value))),
    );
    return Object.fromEntries(told);
  } catch {
    return {};
  }
}
