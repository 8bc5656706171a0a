import { ToastUtils } from '@/utils/toast';

/** Takes photos, or picks some from the album. Resolves with an empty list when the user gives up. */
interface PhotoOptions {
  from: 'camera' | 'album';
  many?: boolean;
  /** Anything but pictures too, such as "application/pdf". */
  accept?: string;
}

export const pickFiles = ({ from, many, accept = 'image/*' }: PhotoOptions) =>
  new Promise<File[]>((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple: !!many });
    if (from === 'camera') input.setAttribute('capture', 'environment');
    const end = (files: File[]) => {
      input.remove();
      resolve(files);
    };
    input.onchange = () => end([...(input.files ?? [])]);
    input.oncancel = () => end([]);
    // An iPhone forgets an input that stands nowhere in the page, and with it what is being chosen.
    input.hidden = true;
    document.body.append(input);
    input.click();
  });

const LONGEST = 1600;

/** A photo on a canvas, at most so many pixels long. Fails when it is no picture. */
export async function drawPhoto(file: File, longest: number): Promise<HTMLCanvasElement> {
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, longest / Math.max(picture.width, picture.height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  canvas.getContext('2d')?.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  return canvas;
}

/** A canvas as a JPEG. It is laid on white: what is transparent would turn black. */
export async function jpegOf(
  canvas: HTMLCanvasElement,
  quality: number,
  name = `${Date.now()}.jpg`,
): Promise<File | undefined> {
  const pen = canvas.getContext('2d')!;
  pen.globalCompositeOperation = 'destination-over';
  pen.fillStyle = 'white';
  pen.fillRect(0, 0, canvas.width, canvas.height);
  const blob = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', quality));
  return blob ? new File([blob], name, { type: blob.type }) : undefined;
}

/** A photo small enough for a phone's network: at most 1600 pixels long, as a JPEG. What is no picture stays as it is. */
export async function shrinkPhoto(file: File, longest = LONGEST): Promise<File> {
  const canvas = await drawPhoto(file, longest).catch(() => undefined);
  const small = canvas && (await jpegOf(canvas, 0.72, file.name.replace(/\.\w+$/, '.jpg')));
  return small && small.size < file.size ? small : file;
}

/** Photos, small enough for the network. One follows the other: some 50 MB lie in the memory while one is drawn. */
export async function shrinkPhotos(files: File[]): Promise<File[]> {
  const toast = files.length > 1 ? ToastUtils.loading(`正在准备 ${files.length} 张照片`, 0) : undefined;
  const photos: File[] = [];
  for (const file of files) photos.push(await shrinkPhoto(file));
  if (toast) ToastUtils.remove(toast);
  return photos;
}

export const pickPhotos = async (options: PhotoOptions) => shrinkPhotos(await pickFiles(options));
