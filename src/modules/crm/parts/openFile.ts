import { push } from '@/navigation/NavigationService';
import type { StoredFile } from '../records';
import { crmFile } from './pictures';

type File = Pick<StoredFile, 'filePath' | 'fileName' | 'suffix'>;

const kinds = { image: /^\.(jpe?g|png|gif|bmp|webp|svg)$/i, video: /^\.(mp4|avi|mov|wmv|flv|mkv)$/i };
export const isImage = ({ suffix }: Pick<File, 'suffix'>) => kinds.image.test(suffix ?? '');

/** Opens a file as well as this phone can; a picture among all pictures that stand beside it. */
export function openFile(file: File, beside: File[] = [file]) {
  const fileUrl = crmFile(file.filePath)!;
  if (isImage(file)) {
    const images = beside.filter(isImage);
    const urls = images.map(({ filePath }) => ({ url: crmFile(filePath)! }));
    return void push('ImageViewerScreen', { images: urls, index: Math.max(images.indexOf(file), 0) });
  }
  if (kinds.video.test(file.suffix)) return void push('VideoPlayerScreen', { videoUrl: fileUrl, title: file.fileName });
  void push('FilePreviewScreen', { fileUrl, fileName: file.fileName, fileType: file.suffix });
}
