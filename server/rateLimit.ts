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
export const isGuessing = (who: string) => isTooMany(`password ${who}`, TRIES);

/**
 * By what requests are counted: an IPv4 address, or the /64 network of an IPv6 address, which is what one customer gets.
 * Some load balancers append the port.
 */
export function networkOf(address: string): string {
  const old = /^(?:::ffff:)?(\d+\.\d+\.\d+\.\d+)(?::\d+)?$/i.exec(address)?.[1];
  if (old) return old;
  const [head = '', tail] = address.replace(/^\[|\].*$/g, '').split('::');
  const [before, after] = [head, tail].map((part) => (part ? part.split(':') : []));
  const zeros = tail === undefined ? [] : Array(8 - before!.length - after!.length).fill('0');
  const groups = [...before!, ...zeros, ...after!].slice(0, 4);
  return groups.map((group) => Number.parseInt(group, 16)).join(':');
}
