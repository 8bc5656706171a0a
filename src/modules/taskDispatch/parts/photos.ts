import type { NamedField } from '@/components/form/fields';
import { AppConfig } from '@/config/AppConfig';
import { PGApiService } from '../api';
import type { StoredImage } from '../records';

/** The number under which the dispatching server files pictures of work. */
const WORK_PICTURES = '36';

/** Sends a photo at once; the report then names what the server has stored. */
async function upload(photo: File): Promise<StoredImage> {
  const form = new FormData();
  form.append('type', WORK_PICTURES);
  form.append('ImgFiles', photo);
  // The photo itself shows how its upload stands.
  const [stored] = await PGApiService.UploadImgService(form, { showLoading: false });
  if (!stored) throw new Error('no picture was stored');
  return stored;
}

export const photosField: NamedField<'urlPictures', 'photos'> = {
  name: 'urlPictures',
  label: '照片',
  kind: 'photos',
  upload,
};

/** Pictures of work, as the photo strip takes them. */
export const workPhotos = (images?: readonly StoredImage[] | null) =>
  (images ?? []).map(({ filePath }) => ({
    url: new URL(AppConfig.DISPATCH_BASE_URL + filePath, location.origin).href,
  }));
