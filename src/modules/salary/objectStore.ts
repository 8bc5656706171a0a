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

let lastName = 0;
/** The time, but no two alike on this phone. */
const newName = () => {
  lastName = Math.max(Date.now(), lastName + 1);
  return lastName;
};

/** Puts a picture into a folder of the store and says where it can be seen. */
export async function storePicture(folder: 'signature' | 'objection', picture: File, tries = 3): Promise<StoredObject> {
  const suffix = /^image\/(\w+)/.exec(picture.type)?.[1]?.replace('jpeg', 'jpg') ?? 'jpg';
  const filename = `${newName()}.${suffix}`;
  const url = new URL(`${AppConfig.MINIO_ENDPOINT}/${folder}/${filename}`, location.origin).href;
  const { status, headers } = await send({ method: 'put', url, data: picture, timeout: 15_000 });
  // Another phone has used this very millisecond: no name serves twice.
  if (status === 412 && tries > 1) return storePicture(folder, picture, tries - 1);
  if (status < 200 || status > 299) throw new ApiException(ApiException.ERROR_CONNECT, '图片没有上传，请重试');
  return { id: headers?.get('etag')?.replaceAll('"', '') ?? '', filename, url, contentType: picture.type };
}
