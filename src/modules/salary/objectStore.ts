import { ApiException } from '@/api/ApiException';
import { send } from '@/api/http';
import { AppConfig } from '@/config/AppConfig';

/** A picture in the object store. */
export interface StoredObject {
  id: string;
  filename: string;
  url: string;
  contentType: string;
}

/** The time, and a number that nobody can guess: whoever knows the name of a picture may see it. */
const newName = () => `${Date.now()}-${crypto.getRandomValues(new BigUint64Array(2)).join('')}`;

/** Puts a picture into a folder of the store and says where it can be seen. */
export async function storePicture(folder: 'signature' | 'objection', picture: File): Promise<StoredObject> {
  const suffix = /^image\/(\w+)/.exec(picture.type)?.[1]?.replace('jpeg', 'jpg') ?? 'jpg';
  const filename = `${newName()}.${suffix}`;
  const url = new URL(`${AppConfig.MINIO_ENDPOINT}/${folder}/${filename}`, location.origin).href;
  const { status, headers } = await send({ method: 'put', url, data: picture, timeout: 15_000 });
  if (status < 200 || status > 299) throw new ApiException(ApiException.ERROR_CONNECT, '图片没有上传，请重试');
  return { id: headers?.get('etag')?.replace(/^W\/|"/g, '') ?? '', filename, url, contentType: picture.type };
}
