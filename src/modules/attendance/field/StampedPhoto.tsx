/*
 * Takes the one photo of a sign-in from the camera or the album and shows it with its stamp. The
 * stamp is only a caption laid over the picture here; the file goes on unchanged. The photo itself
 * belongs to the caller, who gets each new one through `onChange` and passes it back in.
 */
import { Camera } from 'lucide-react';
import { usePhotoUrl } from '@/components/form/usePhotoUrl';
import { MyImage } from '@/components/MyImage';
import { NorBtn } from '@/components/NorBtn';
import { isCameraRefused } from '@/platform/camera';
import { pickPhotos } from '@/platform/photos';
import { translate } from '@/translations';
import { companyNow } from '@/utils/companyTime';
import { ToastUtils } from '@/utils/toast';
import type { TakenPhoto } from './signIn';

interface StampedPhotoProps {
  photo?: TakenPhoto;
  onChange: (photo: TakenPhoto) => void;
  /** What is written on it. */
  lines: string[];
}

/** The one photo of a sign-in, as it will look with its stamp. */
export const StampedPhoto = ({ photo, onChange, lines }: StampedPhotoProps) => {
  const url = usePhotoUrl(photo?.file);
  // Only the first file counts, and if none comes the earlier photo stays. A cancelled camera
  // passes in silence, while a refused one brings the hint to use the album.
  const take = async (from: 'camera' | 'album') => {
    const [file] = await pickPhotos({ from });
    // The time is that of the company when the file was handed over, for album pictures too. From
    // a moment such as "2027-03-09 14:05:33" sixteen characters leave "2027-03-09 14:05".
    if (file) onChange({ file, time: companyNow().slice(0, 16) });
    else if (from === 'camera' && (await isCameraRefused())) ToastUtils.show('相机未授权，可以从相册选择照片');
  };
  return (
    <div className="flex flex-wrap gap-2">
      {url ? (
        <figure className="relative w-full overflow-hidden rounded-m bg-fill">
          <MyImage
            source={url}
            alt="水印照片"
            className="aspect-4/3 w-full object-cover"
            fallback={<p className="type-15 px-4 py-12 text-center text-alert">这张照片打不开，请重新拍摄</p>}
          />
          <figcaption className="type-13 absolute inset-x-0 bottom-0 bg-ink/65 px-3 py-2 font-semibold text-white">
            {lines.map((line) => (
              <span key={line} className="block">
                {line}
              </span>
            ))}
          </figcaption>
        </figure>
      ) : (
        <button
          type="button"
          onClick={() => void take('camera')}
          className="type-15 flex min-h-28 w-full flex-col items-center justify-center gap-2 rounded-m bg-page text-soft active:opacity-60"
        >
          <Camera aria-hidden className="box-32" />
          拍摄水印照片
        </button>
      )}
      {url && <NorBtn text="重新拍摄" look="plain" className="flex-1" onPress={() => take('camera')} />}
      <NorBtn text={translate('platform.album')} look="plain" className="flex-1" onPress={() => take('album')} />
    </div>
  );
};
