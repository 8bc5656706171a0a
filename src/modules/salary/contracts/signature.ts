import { goOnAfter } from '@/api/ApiException';
import { uploaded } from '@/components/form/files';
import { AppConfig } from '@/config/AppConfig';
import { base64Of } from '@/utils/base64';
import { type StoredObject, storePicture } from '../objectStore';

const isAddress = (text: string) => text.startsWith('http') || text.startsWith(`${AppConfig.MINIO_ENDPOINT}/`);

/** Where a signature that stands in a contract can be seen: the service keeps an address, or the picture itself. */
export const pictureOf = (signature: string) =>
  isAddress(signature) || signature.startsWith('data:') ? signature : `data:image/jpeg;base64,${signature}`;

/** Puts a new signature into the store; asked again, it waits for the same upload. */
export const storeSignature = (picture: File) =>
  uploaded(picture, (file) => storePicture('signature', file)) as Promise<StoredObject>;

/** A signature as the service takes it: its address, or the picture itself while the store can't be reached. */
export async function signatureToSend(signature: File | string): Promise<string> {
  if (typeof signature === 'string') return isAddress(signature) ? signature : signature.replace(/^.*base64,/, '');
  const stored = await storeSignature(signature).catch(goOnAfter);
  return stored?.url ?? base64Of(signature);
}
