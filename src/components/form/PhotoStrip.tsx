/*
 * Shows photos and videos as a row of tiles, opens them large and, where `onChange` is given, lets
 * the user add and remove them. The list belongs to the caller: each change hands over a whole new
 * array. Files from the phone get temporary blob addresses, which are given back when the list
 * changes or the strip goes. Chosen files are made smaller before they join the list, and `hold`
 * lets a form wait for that.
 */
import { Camera, CirclePlay, X } from 'lucide-react';
import { useEffect, useMemo, useRef } from 'react';
import { openByName, push } from '@/navigation/NavigationService';
import { shrinkPhotos } from '@/platform/photos';
import { LostPicture, MyImage, pictureUrl } from '../MyImage';
import { useShiftGuard } from '../useShiftGuard';
import { askFiles } from './askFiles';
import { atMost, type Photo, type State } from './files';

interface PhotoStripProps {
  photos: Photo[];
  /** Without it the photos can only be looked at. */
  onChange?: (photos: Photo[]) => void;
  /**
   * Without it the number is unlimited. At the limit the add tile disappears, and a choice that
   * goes beyond it is cut by `atMost`.
   */
  max?: number;
  /** Only the camera or only the album; otherwise the user chooses. */
  source?: 'camera' | 'album';
  /** Takes films too. */
  video?: boolean;
  label?: string;
  /** Of photos that are uploaded at once: how that stands, and another try. */
  state?: (photo: File) => State | undefined;
  /**
   * Called with the file whose upload failed, when its tile is pressed.
   */
  again?: (photo: File) => void;
  /** Hears of the work on photos that were chosen and aren't there yet. */
  hold?: (work: Promise<unknown>) => void;
}

/**
 * A photo without a type counts as a picture.
 */
const isVideo = (photo?: Photo) => !!photo?.type?.includes('video');

/** Photos and videos in a row: a tap shows them large, the last tile adds another photo. */
export const PhotoStrip = (props: PhotoStripProps) => {
  const { photos, onChange, max, source, video, label = '照片', state, again, hold } = props;
  // Renewed on each render, so that `add`, which finishes long after its press, joins the new
  // photos to the list as it is by then. With the `photos` of its own render it would bring back
  // one that was deleted meanwhile.
  const latest = useRef(photos);
  latest.current = photos;
  // The addresses stand in the same order as the photos, and `view` relies on sharing the index. A
  // new array makes new blob addresses even for files that were there before.
  const urls = useMemo(
    () => photos.map((photo) => (photo instanceof File ? URL.createObjectURL(photo) : (pictureUrl(photo.url) ?? ''))),
    [photos],
  );
  // Photos are told apart by the file itself or its stored address, since blob addresses change
  // with every new list.
  const box = useShiftGuard(photos, (photo) => (photo instanceof File ? photo : photo.url));
  useEffect(
    () => () => {
      // The cleanup still holds the addresses of the render it belongs to, so it gives back the
      // old ones after a change and the last ones at the end. Without it the browser would keep
      // each file's data until the page closes.
      for (const url of urls) if (url.startsWith('blob:')) URL.revokeObjectURL(url);
    },
    [urls],
  );
  const view = (index: number) => {
    if (isVideo(photos[index])) return void openByName('VideoViewerScreen', { videoUrl: urls[index] });
    // The image viewer gets only the pictures, so the index has to be counted anew. With picture,
    // video, picture, a tap on index 2 gives places 0 and 2 and opens the viewer at 1.
    const places = urls.map((_, place) => place).filter((place) => !isVideo(photos[place]));
    void push('ImageViewerScreen', {
      images: places.map((place) => ({ url: urls[place]! })),
      index: places.indexOf(index),
    });
  };
  const add = async () => {
    // `source` narrows the choice for photos only; where videos are allowed, all three ways are
    // offered.
    const chosen = video
      ? await askFiles('添加照片或视频', ['camera', 'film', 'albumWithFilms'], true)
      : await askFiles('添加照片', source ? [source] : ['camera', 'album'], true);
    // Closing the choice without a file changes nothing and gives `hold` nothing to wait for.
    if (!chosen.length) return;
    const adding = shrinkPhotos(chosen).then((added) => onChange?.(atMost([...latest.current, ...added], max)));
    // The held promise includes the call of `onChange`, so once it is done the photos are already
    // in the list.
    hold?.(adding);
  };
  return (
    <div ref={box} className="flex flex-wrap gap-2">
      {urls.map((url, index) => (
        <span key={url} className="relative">
          <button type="button" aria-label={`查看${label} ${index + 1}`} onClick={() => view(index)} className="block">
            {isVideo(photos[index]) ? (
              <>
                <video
                  src={url}
                  muted
                  playsInline
                  preload="metadata"
                  className="box-64 rounded-m bg-fill object-cover"
                />
                <CirclePlay aria-hidden className="box-24 absolute top-1 left-1 text-white" />
              </>
            ) : (
              <MyImage
                source={url}
                className="box-64 rounded-m bg-fill object-cover"
                fallback={
                  <span className="box-64 block rounded-m bg-fill">
                    <LostPicture />
                  </span>
                }
              />
            )}
          </button>
          <Upload photo={photos[index]} state={state} again={again} />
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
      {onChange && photos.length < (max ?? Number.POSITIVE_INFINITY) && (
        <button
          type="button"
          aria-label={`添加${label}`}
          onClick={add}
          className="box-64 grid place-items-center rounded-m bg-fill"
        >
          <Camera className="box-24 text-soft" />
        </button>
      )}
    </div>
  );
};

/** Lies over a photo that isn't on the server yet. */
const Upload = ({ photo, state, again }: { photo?: Photo } & Pick<PhotoStripProps, 'state' | 'again'>) => {
  // Only a file can still be on its way; a photo with a stored address needs no cover.
  const stands = photo instanceof File && state?.(photo);
  if (!stands || stands === 'done') return null;
  // While the upload runs, the disabled button covers the tile and takes the taps meant for
  // viewing; only a failed one can be pressed.
  const isLost = stands === 'failed';
  return (
    <button
      type="button"
      disabled={!isLost}
      onClick={() => again?.(photo)}
      className={`type-13 absolute inset-0 rounded-m font-semibold text-white ${isLost ? 'bg-alert/80' : 'bg-ink/50'}`}
    >
      {isLost ? '重传' : '上传中'}
    </button>
  );
};
