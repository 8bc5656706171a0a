import { type BackEnd, backEnds, env } from './backEnds';

/** A character in every spelling in which a service may repeat it: as it is, in an address, in JSON, in a web page. */
function spellings(byte: number) {
  const hex = byte.toString(16).padStart(2, '0');
  const other = byte === 0x20 ? '|\\+' : '';
  return `(?:\\\\?\\x${hex}|%(?:25)?${hex}|\\\\u00${hex}|&#(?:x${hex}|${byte});${other})`;
}
const LONGEST_SPELLING = 6;

/** Hides the keys that a back end gets from this server in what it says, should it repeat them. */
export function keysOf({ fetchesFrom = [], ...own }: BackEnd) {
  const lent = [own, ...fetchesFrom.map((name) => backEnds[name]!)].flatMap(({ keys = [], headers }) => [
    ...keys.map(env),
    // Without the scheme that stands before it, which may be left out.
    ...Object.values(headers?.() ?? {}).map((value) => value.replace(/^\w+ /, '')),
  ]);
  const all = [...new Set(lent.filter(Boolean))].map((key) => [...Buffer.from(key)]);
  if (!all.length) return undefined;
  const pattern = new RegExp(all.map((key) => key.map(spellings).join('')).join('|'), 'gi');
  const longest = Math.max(...all.map(({ length }) => length)) * LONGEST_SPELLING;
  /** The length stays, so that a file's does too. */
  const hide = (text: string) => text.replace(pattern, (key) => '*'.repeat(key.length));
  return {
    hide,
    /** The same for what flows by: the end of each part waits, since a key may go on in the next. */
    hideIn(body: ReadableStream<Uint8Array>) {
      let waiting = '';
      const send = (text: string) => Buffer.from(text, 'latin1');
      return body.pipeThrough(
        new TransformStream<Uint8Array, Uint8Array>({
          transform(part, controller) {
            const text = hide(waiting + Buffer.from(part).toString('latin1'));
            const end = Math.max(text.length - longest, 0);
            waiting = text.slice(end);
            if (end) controller.enqueue(send(text.slice(0, end)));
          },
          flush(controller) {
            if (waiting) controller.enqueue(send(waiting));
          },
        }),
      );
    },
  };
}
