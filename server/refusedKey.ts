import type { BackEnd } from './backEnds';

/** What only whoever runs this server can mend, in words for the log. */
const REFUSALS: Record<number, string> = {
  400: 'refuses the sign-in',
  401: 'refuses the key',
  402: 'wants to be paid',
  403: 'refuses what the key is used for',
  429: 'is asked more often than it allows',
};

/**
 * What a back end refuses to this server itself, and not to a person: it has a key of ours. Where a person's password
 * goes along, only 401 means the key, and even that not everywhere; where this server signs in by itself, 400 does too.
 */
export function refusedKey({ keys, passwords, vouch }: BackEnd, path: string, status: number): string | undefined {
  const words = REFUSALS[status];
  if (!keys || !words || (status === 400 && !vouch)) return undefined;
  if (passwords && !(path in passwords && status === 401)) return undefined;
  return `${words}${passwords ? ', or a password' : ''}: ${keys.map((key) => `VELKOR_${key}`).join(', ')}`;
}
