/** What the phones and the gateway both read of an answer. */

export type Fields = Record<string, unknown>;
export const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** What an envelope has beside the result. */
const AROUND = /^(success|code|msg|message|errors?|status|path|time(stamp)?|(trace|request)id)$/i;
export const isAround = (name: string) => AROUND.test(name);

/** How an envelope says that the request ended; nothing where it doesn't, such as in a record with a code of its own. */
export function verdictIn(body: Fields): boolean | undefined {
  const { success, code } = body;
  if (typeof success === 'boolean' || typeof success === 'string') return success === true;
  const isEnvelope = ('msg' in body || 'message' in body) && ('data' in body || Object.keys(body).every(isAround));
  if (!isEnvelope || (typeof code !== 'string' && typeof code !== 'number') || code === '') return undefined;
  return /^(0+|2\d\d|ok|success)$/i.test(String(code));
}
