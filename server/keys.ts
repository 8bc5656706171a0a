import { backEnds, env } from './backEnds';

/** A character in every spelling in which a service may repeat it: in an address, in JSON, in a web page. */
function spellings(byte: number) {
  const character = String.fromCharCode(byte);
  // These are the same everywhere.
  if (/[a-z0-9]/i.test(character)) return character;
  const hex = byte.toString(16).padStart(2, '0');
  const either = hex.replace(/[a-f]/g, (digit) => `[${digit}${digit.toUpperCase()}]`);
  const other = byte === 0x20 ? '|\\+' : '';
  return `(?:\\\\?\\x${hex}|%(?:25)?${either}|\\\\u00${either}|&#(?:x${either}|${byte});${other})`;
}
const LONGEST_SPELLING = 6;

/** Below this length a key stands in other words and tokens by chance. It counts only where it stands alone. */
const SHORT = 8;
/** What comes before a key that stands alone: no letter or digit, unless it belongs to another character's spelling. */
const ALONE = '(?:(?<![A-Za-z0-9])|(?<=%[0-9A-Fa-f]{2}|\\\\u[0-9A-Fa-f]{4}|\\\\[bfnrt]))';

/** What is secret in an `Authorization`: all behind its scheme, and the password that a "Basic" one holds. */
function secretsIn(authorization: string) {
  const [, scheme, credentials = ''] = /^(\w+) (.+)/.exec(authorization) ?? [];
  const password = Buffer.from(credentials, 'base64')
    .toString()
    .replace(/^[^:]*:/, '');
  return scheme === 'Basic' ? [credentials, password] : [credentials];
}

/** Every key that this server lends to a back end. They know each other, so each may come to repeat another one's. */
const lent = () => [
  ...new Set(
    Object.values(backEnds)
      .flatMap(({ keys = [], headers }) => [...keys.map(env), ...Object.values(headers?.() ?? {}).flatMap(secretsIn)])
      .filter((key) => !!key),
  ),
];

/** The longest piece of a key that every spelling leaves as it is. */
const heartOf = (key: string) =>
  (key.match(/[a-z0-9]+/gi) ?? ['']).reduce((longest, piece) => (piece.length > longest.length ? piece : longest));

function hiderOf(secrets: string[]) {
  const sorted = secrets.sort((one, other) => other.length - one.length);
  const patterns = sorted.map((key) => {
    const spelled = [...Buffer.from(key)].map(spellings).join('');
    return key.length < SHORT ? `${ALONE}${spelled}(?![A-Za-z0-9])` : spelled;
  });
  const pattern = new RegExp(patterns.join('|'), 'g');
  const hearts = sorted.map(heartOf);
  // Together with what stands beside it.
  const longest = (Buffer.byteLength(sorted[0] ?? '') + 2) * LONGEST_SPELLING;
  /** The length stays, so that a file's does too. */
  const hide = (text: string, until = text.length) =>
    text.replace(pattern, (key, place: number) => (place < until ? '*'.repeat(key.length) : key));
  return {
    hide: (text: string) => hide(text),
    /** The same for what flows by: the end of each part waits, since a key may go on in the next. */
    hideIn(body: ReadableStream<Uint8Array>) {
      /** The end of what has gone out, and what waits behind it. */
      let kept: Uint8Array = new Uint8Array();
      let gone = 0;
      const read = (part: Uint8Array, isLast: boolean) => {
        const bytes = Buffer.concat([kept, part]);
        const end = isLast ? bytes.length : Math.max(bytes.length - longest, gone);
        // Nearly nothing holds a key, and this is ten times quicker than the pattern.
        const mayHold = hearts.some((heart) => bytes.includes(heart));
        const told = mayHold ? Buffer.from(hide(bytes.toString('latin1'), end), 'latin1') : bytes;
        const next = told.subarray(gone, end);
        kept = told.subarray(Math.max(end - LONGEST_SPELLING, 0));
        gone = Math.min(end, LONGEST_SPELLING);
        return next;
      };
      return body.pipeThrough(
        new TransformStream<Uint8Array, Uint8Array>({
          transform(part, controller) {
            const next = read(part, false);
            if (next.length) controller.enqueue(next);
          },
          flush(controller) {
            const next = read(new Uint8Array(), true);
            if (next.length) controller.enqueue(next);
          },
        }),
      );
    },
  };
}

let known: { secrets: string; hider: ReturnType<typeof hiderOf> } | undefined;
/** Hides the keys that back ends get from this server in what they say, should one repeat them. */
export function keyHider() {
  const secrets = lent();
  if (!secrets.length) return undefined;
  const text = secrets.join('\n');
  if (known?.secrets !== text) known = { secrets: text, hider: hiderOf(secrets) };
  return known.hider;
}
