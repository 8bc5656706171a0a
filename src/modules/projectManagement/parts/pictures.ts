import { writtenBy } from '@/api/ids';
import { AppConfig } from '@/config/AppConfig';
import { ProjectApi } from '../api';
import type { StoredPicture } from '../records';

/** Sends a photo at once; the report then names what the store has answered. */
export async function storePicture(photo: File): Promise<StoredPicture> {
  const form = new FormData();
  form.append('file', photo);
  // The photo itself shows how its upload stands.
  const stored = await ProjectApi.UploadFormFile(form, { showLoading: false });
  if (!stored) throw new Error('no picture was stored');
  return stored;
}

/** A stored picture as the photo strip takes it. The store hands it out under its key, a report under its path. */
export const pictureOf = (stored: StoredPicture) => {
  const place = stored.filePath ?? writtenBy(AppConfig.PROJECT_MANAGEMENT_UPLOAD_URL, stored.blobFileId ?? '');
  return { stored, url: new URL(AppConfig.PROJECT_MANAGEMENT_PIC_URL + place, location.origin).href };
};
