import { createHash, createHmac, timingSafeEqual } from 'node:crypto';
import { env } from './backEnds';

/** Who signed in through this server. */
export interface Identity {
  userGuid: string;
  tenantGuID: string;
  tenantID: number;
  /** Who that is to the management back end. */
  personId: string;
  personName: string;
  /** The mark of the token that came with this identity, and without which it names nobody to others. */
  mark: string;
}

/** By this a token is known again, and not given away. */
export const markOf = (token: string) => createHash('sha256').update(token).digest('base64url');

const DAY = 86_400_000;

/** Signs what this server hands out, so that it needs to keep no state. Real back ends need a secret of one's own. */
const secret = () => env('SESSION_SECRET') || 'sandbox';
const sign = (text: string) => createHmac('sha256', secret()).update(text).digest('base64url');

export function seal(record: object, lifetime = 30 * DAY): string {
  const text = Buffer.from(JSON.stringify({ ...record, until: Date.now() + lifetime })).toString('base64url');
  return `${text}.${sign(text)}`;
}

/** The record of a sealed text, or nothing when it was changed or is too old. */
export function unseal<Sealed extends object>(sealed: string | undefined): Sealed | undefined {
  const [text = '', signature = ''] = sealed?.split('.') ?? [];
  const expected = Buffer.from(sign(text));
  const given = Buffer.from(signature);
  if (expected.length !== given.length || !timingSafeEqual(expected, given)) return undefined;
  const { until, ...record } = JSON.parse(Buffer.from(text, 'base64url').toString()) as Sealed & { until: number };
  return until > Date.now() ? (record as unknown as Sealed) : undefined;
}
