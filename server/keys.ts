import { type BackEnd, env } from './backEnds';

/** The letters and digits of a text, however it spells what stands between them: in an address, in JSON, in a page. */
const lettersOf = (text: string) =>
  text.replace(/%(25)*[0-9a-f]{2}|\\u[0-9a-f]{4}|&#x?[0-9a-f]+;|\\[bfnrt]|[^a-z0-9]+/gi, '');

/** Below this length a key stands in other words by chance. */
const SHORTEST = 6;

/** What a back end gets from this server to keep: its keys, and what a header makes of them. */
const secretsOf = ({ keys = [], headers }: BackEnd) => {
  const lent = Object.values(headers?.() ?? {}).flatMap((header) => {
    const [scheme, credentials = ''] = header.split(' ');
    const password = Buffer.from(credentials, 'base64').toString('latin1').split(':').slice(1).join(':');
    return scheme === 'Basic' ? [credentials, password] : [];
  });
  return [...keys.map(env), ...lent].map(lettersOf).filter((letters) => letters.length >= SHORTEST);
};

/** Whether a back end repeats a key that it got from this server. */
export function tellsKey(backEnd: BackEnd, text: string) {
  const letters = lettersOf(text);
  return secretsOf(backEnd).some((secret) => letters.includes(secret));
}

/** More than a service says of a question. What is larger is a file. */
const LONGEST = 65_536;

/** Whether an answer repeats a key, as far as it isn't a file. */
export async function repeatsKey(answer: Response, backEnd: BackEnd): Promise<boolean> {
  const reader = answer.clone().body?.getReader();
  let text = '';
  while (reader && text.length < LONGEST) {
    const { value, done } = await reader.read();
    if (done) break;
    text += Buffer.from(value).toString('latin1');
  }
  void reader?.cancel();
  return tellsKey(backEnd, text);
}

/** What the phones read of a refusal. */
const WORDS = ['code', 'error', 'error_description', 'message', 'msg'];

/**
 * The refusal of such a service: only its code and words for the user. Where it repeats what it was asked, cut off
 * somewhere, nobody could tell what is a piece of a key.
 */
export async function refusalOf(answer: Response): Promise<Response> {
  const said = (await answer.json().catch(() => null)) as object | null;
  const isCode = (value: unknown) => /^(\d{1,6}|[a-z]+(_[a-z]+){0,4})$/i.test(String(value));
  const told = Object.entries(said ?? {}).filter(
    ([name, value]) => WORDS.includes(name) && (isCode(value) || !/[!-~]{6}/.test(String(value))),
  );
  return Response.json(Object.fromEntries(told), { status: answer.status });
}
