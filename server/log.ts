import type { Identity } from './identity';

/** Without a handler, a full disk or a closed pipe would end the process. */
for (const output of [process.stdout, process.stderr]) output.on('error', () => {});

/** A line for each failure: what was asked, what came of it, by whom, and why. A query may hold names and tickets. */
export const noteFailure = (
  { method, url }: Pick<Request, 'method' | 'url'>,
  status: number,
  caller?: Identity,
  reason: unknown = '',
) => console.warn(`${method} ${new URL(url).pathname} ${status} ${caller?.userGuid ?? '-'} ${reason}`.trim());
