import { Camera, X } from 'lucide-react';
import { useEffect, useMemo } from 'react';
import { push } from '@/navigation/NavigationService';
import { pickPhotos } from '@/platform/photos';
import { translate } from '@/translations';
import { MyImage, pictureUrl } from '../MyImage';
import { choose } from '../overlay/dialogs';
import type { Photo } from './fields';

interface PhotoStripProps {
  photos: Photo[];
  /** Without it the photos can only be looked at. */
  onChange?: (photos: Photo[]) => void;
  max?: number;
  /** Only the camera or only the album; otherwise the user chooses. */
  source?: 'camera' | 'album';
  label?: string;
}

const askSource = () =>
  choose([
    { text: translate('platform.camera'), value: 'camera' as const },
    { text: translate('platform.album'), value: 'album' as const },
  ]);

/** Photos in a row: a tap shows them large, the last tile adds another. */
export const PhotoStrip = ({ photos, onChange, max = 9, source, label = '照片' }: PhotoStripProps) => {
  const urls = useMemo(
    () => photos.map((photo) => (photo instanceof File ? URL.createObjectURL(photo) : (pictureUrl(photo.url) ?? ''))),
    [photos],
  );
  useEffect(
    () => () => {
      for (const url of urls) if (url.startsWith('blob:')) URL.revokeObjectURL(url);
    },
    [urls],
  );
  const add = async () => {
    const from = source ?? (await askSource());
    if (!from) return;
    const added = await pickPhotos({ from, many: from === 'album' });
    if (added.length) onChange?.([...photos, ...added].slice(0, max));
  };
  return (
    <div className="flex flex-wrap gap-2">
      {urls.map((url, index) => (
        <span key={url} className="relative">
          <button
            type="button"
            aria-label={`查看${label} ${index + 1}`}
            onClick={() => push('ImageViewerScreen', { images: urls.map((each) => ({ url: each })), index })}
          >
            <MyImage
              source={url}
              className="box-64 rounded-m bg-fill object-cover"
              fallback={<span className="box-64 block rounded-m bg-fill" />}
            />
          </button>
          {onChange && (
            <button
              type="button"
              aria-label={`删除${label} ${index + 1}`}
              onClick={() => onChange(photos.filter((_, place) => place !== index))}
              className="absolute -top-2 -right-2 grid size-8 place-items-center"
            >
              <X className="box-20 rounded-full bg-ink/80 p-1 text-white" strokeWidth={2.4} />
            </button>
          )}
        </span>
      ))}
      {onChange && photos.length < max && (
        <button
          type="button"
          aria-label={`添加${label}`}
          onClick={add}
          className="box-64 grid place-items-center rounded-m bg-fill"
        >
          <Camera className="box-24 text-soft" strokeWidth={1.9} />
        </button>
      )}
    </div>
  );
};
