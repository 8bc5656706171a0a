/** What is counted by the minute: the requests of a network without a sign-in, the passwords that are tried. */
const counts = { minute: 0, requests: new Map<string, number>() };

export function isTooMany(key: string, limit: number) {
  const minute = Math.floor(Date.now() / 60_000);
  if (minute !== counts.minute) Object.assign(counts, { minute, requests: new Map() });
  const count = (counts.requests.get(key) ?? 0) + 1;
  counts.requests.set(key, count);
  return count > limit;
}

/** Enough for whoever mistypes their own, and too few to find out somebody else's. */
const TRIES = 10;
export const isGuessing = (who: string[]) => who.filter((each) => isTooMany(`password ${each}`, TRIES)).length > 0;

/** One spelling for all that a back end may take for the same. */
const plain = (text: string) => text.normalize('NFKC').trim().toLowerCase().slice(0, 100);
/** The fields by which the sign-in's operations know an account. */
const namesAccount = (field: string) => ['credential', 'phonenumber'].includes(plain(field));

/** The accounts that a request names; nothing where its body can't be read, so that nobody could count. */
export async function accountsIn(request: Request): Promise<string[] | undefined> {
  const { headers, url } = request;
  const sent = request.clone();
  try {
    const isForm = headers.get('content-type')?.includes('form');
    const body = isForm ? [...(await sent.formData())] : Object.entries(JSON.parse((await sent.text()) || '{}'));
    const named = [...new URL(url).searchParams, ...body].filter(([field]) => namesAccount(field));
    return [...new Set(named.map(([, account]) => plain(String(account))))];
  } catch {
    return undefined;
  }
}
