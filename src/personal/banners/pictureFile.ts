import { pictureUrl } from '@/components/MyImage';
import { jpegOf } from '@/platform/photos';
import { bannerPicture, type Template } from './templates';

/** A banner made from a template, as the photo that the server takes. */
export async function snapshot(template: Template, title: string, content: string): Promise<File> {
  const picture = new Image(1125, 375);
  picture.src = `data:image/svg+xml,${encodeURIComponent(bannerPicture(template, title, content))}`;
  await picture.decode();
  const canvas = Object.assign(document.createElement('canvas'), { width: 1125, height: 375 });
  canvas.getContext('2d')?.drawImage(picture, 0, 0);
  const file = await jpegOf(canvas, 0.9);
  if (!file) throw new Error('no picture');
  return file;
}

/** The picture that the server already has, to be sent again. */
export async function storedPicture(path: string): Promise<File> {
  const answer = await fetch(pictureUrl(path) ?? '');
  if (!answer.ok) throw new Error(`no picture ${path}`);
  const blob = await answer.blob();
  return new File([blob], path.split('/').at(-1) ?? '', { type: blob.type });
}
