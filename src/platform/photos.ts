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

/** A photo small enough for a phone's network: at most 1600 pixels long, as a JPEG. What is no picture stays as it is. */
export async function shrinkPhoto(file: File, longest = LONGEST): Promise<File> {
  const canvas = await drawPhoto(file, longest).catch(() => undefined);
  if (!canvas) return file;
  const blob = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', 0.72));
  return blob && blob.size < file.size
    ? new File([blob], file.name.replace(/\.\w+$/, '.jpg'), { type: 'image/jpeg' })
    : file;
}

export const pickPhotos = async (options: PhotoOptions) =>
  Promise.all((await pickFiles(options)).map((file) => shrinkPhoto(file)));

/** A file's content as base64 text. */
export const base64Of = (file: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve((reader.result as string).split(',')[1] ?? '');
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
