import type { SignIn } from './backEnds';
import { count } from './together';

/** Enough for whoever mistypes their own, and too few to find out somebody else's. */
const TRIES = 10;
/** For one account from all networks: with fewer, a stranger could lock out its owner. */
const TRIES_OF_ALL = 100;

/** Whether a person who has signed in, or somebody for an account, tries too many passwords or codes. */
export async function isGuessing({ fields }: SignIn, who: { person?: string; account?: string; network?: string }) {
  const { person, account, network } = who;
  if (person) return (await count(`password ${person}`)) > TRIES;
  if (!account) return false;
  // A code is so short that its tries are counted by the account alone.
  const [kind, most] = /password/i.test(fields) ? ['password', TRIES_OF_ALL] : ['code', TRIES];
  const counted = await Promise.all([count(`password ${account} ${network}`), count(`${kind} ${account}`)]);
  return counted[0] > TRIES || counted[1] > most;
}

/**
 * By what requests are counted: an IPv4 address, or the /64 network of an IPv6 address, which is what one customer gets.
 * Some load balancers append the port.
 */
export function networkOf(address = ''): string {
  const old = /^(?:::ffff:)?(\d+\.\d+\.\d+\.\d+)(?::\d+)?$/i.exec(address)?.[1];
  if (old) return old;
  const short = address.replace(/^\[|\].*$/g, '');
  const whole = short.replace('::', `:${'0:'.repeat(Math.max(0, 9 - short.split(':').length))}`);
  const groups = whole.split(':', 4);
  return groups.map((group) => Number.parseInt(group || '0', 16)).join(':');
}
