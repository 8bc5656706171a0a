import { createCipheriv, createDecipheriv, createHash, createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { deflateRawSync, inflateRawSync } from 'node:zlib';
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
  /** This sign-in, however often it is renewed. */
  session: string;
}

/** A hash: it recognises a token without revealing it. */
export const markOf = (token: string) => createHash('sha256').update(token).digest('base64url');

const DAY = 86_400_000;

/**
 * The key that signs what this server hands out, so that it needs to keep no state. The sample company has another one:
 * its sessions open no real back end.
 */
const secret = () => env('SESSION_SECRET') + (env('BASE_URL') ? '' : 'sandbox');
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

const cipherKey = () => createHmac('sha256', secret()).update('token').digest();

/** Encrypts a text for this server alone. It is compressed first: a cookie has little room. */
export function encrypt(text: string): string {
  const start = randomBytes(12);
  const cipher = createCipheriv('aes-256-gcm', cipherKey(), start);
  const body = Buffer.concat([cipher.update(deflateRawSync(text)), cipher.final()]);
  return Buffer.concat([start, cipher.getAuthTag(), body]).toString('base64url');
}

export function decrypt(text: string): string | undefined {
  const bytes = Buffer.from(text, 'base64url');
  try {
    const cipher = createDecipheriv('aes-256-gcm', cipherKey(), bytes.subarray(0, 12));
    cipher.setAuthTag(bytes.subarray(12, 28));
    return inflateRawSync(Buffer.concat([cipher.update(bytes.subarray(28)), cipher.final()])).toString();
  } catch {
    return undefined;
  }
}
