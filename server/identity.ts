import { createCipheriv, createDecipheriv, createHash, createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { deflateRawSync, inflateRawSync } from 'node:zlib';
import { env } from './backEnds';
import { remembered } from './remembered';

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
export const sign = (text: string, key = secret()) => createHmac('sha256', key).update(text).digest('base64url');

/** Compares in a time that tells nothing about where two texts differ. */
export function isSame(one: string, other: string) {
  const [a, b] = [Buffer.from(one), Buffer.from(other)];
  return a.length === b.length && timingSafeEqual(a, b);
}

export function seal(record: object, lifetime = 30 * DAY): string {
  const text = Buffer.from(JSON.stringify({ ...record, until: Date.now() + lifetime })).toString('base64url');
  return `${text}.${sign(text)}`;
}

/** What was sealed with a key, whatever its age. */
const opened = remembered((sealedWithKey): (object & { until: number }) | undefined => {
  const [text = '', signature = '', ...key] = sealedWithKey.split('.');
  return isSame(signature, sign(text, key.join('.')))
    ? JSON.parse(Buffer.from(text, 'base64url').toString())
    : undefined;
});

/** The record of a sealed text, or nothing when it was changed or is too old. */
export function unseal<Sealed extends object>(sealed = ''): Sealed | undefined {
  const [text, signature] = sealed.split('.');
  const { until = 0, ...record } = opened(`${text}.${signature}.${secret()}`) ?? {};
  return until > Date.now() ? (record as Sealed) : undefined;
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
