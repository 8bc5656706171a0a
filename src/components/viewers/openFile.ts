import { push } from '@/navigation/NavigationService';

/** A stored file: where it is, its name, and its suffix with the dot. */
export interface ViewedFile {
  url: string;
  name: string;
  suffix: string;
}

/** The suffix of a file's name, with its dot; an empty text where it has none. */
export const suffixIn = (name: string) => /\.\w+$/.exec(name)?.[0] ?? '';

const kinds = {
  image: /^\.(jpe?g|png|gif|bmp|webp|svg|heic)$/i,
  media: /^\.(mp4|avi|mov|wmv|flv|mkv|webm|mp3|m4a|wav|aac|amr|ogg)$/i,
};
export const isImage = ({ suffix }: Pick<ViewedFile, 'suffix'>) => kinds.image.test(suffix);

/** Opens a file as well as this phone can; a picture among all pictures that stand beside it. */
export function openFile(file: ViewedFile, beside: ViewedFile[] = [file]) {
  const { url, name, suffix } = file;
  if (isImage(file)) {
    const images = beside.filter(isImage);
    return void push('ImageViewerScreen', { images, index: Math.max(images.indexOf(file), 0) });
  }
  if (kinds.media.test(suffix)) return void push('VideoPlayerScreen', { videoUrl: url, title: name });
  void push('FilePreviewScreen', { fileUrl: url, fileName: name, fileType: suffix });
}
