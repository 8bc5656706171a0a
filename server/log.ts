import type { Identity } from './identity';

/** A line for each failure: what was asked, what came of it, by whom, and why. A query may hold names and tickets. */
export const noteFailure = ({ method, url }: Request, status: number, caller?: Identity, reason: unknown = '') =>
  console.warn(`${method} ${new URL(url).pathname} ${status} ${caller?.userGuid ?? '-'} ${reason}`.trim());
