/*
 * Draws one large button that shows the photo of a card, or an icon with the card's name while
 * there is no photo to show.
 */
import { Camera, type LucideIcon } from 'lucide-react';
import { translate } from '@/translations';
import { MyImage } from '../MyImage';
import type { Photo } from './files';
import { usePhotoUrl } from './usePhotoUrl';

interface CardPhotoProps {
  /** Which side of which card. */
  name: string;
  /**
   * A component, not an element: it is renamed to `Icon` when taken apart, since JSX reads a
   * lowercase tag as an HTML element.
   */
  icon: LucideIcon;
  /** Stands under the photo. */
  retake: string;
  photo?: Photo;
  onPress: () => unknown;
}

/** The photo of a card, or a drawn card in its place; a tap takes another. */
export const CardPhoto = ({ name, icon: Icon, retake, photo, onPress }: CardPhotoProps) => {
  const url = usePhotoUrl(photo);
  // Has the same 1/0.63 shape as the photo, so the card keeps its proportions when one replaces
  // the other. The line for retaking appears only with a url.
  const drawnCard = (
    <span className="tint hue-people flex aspect-[1/0.63] w-full flex-col items-center justify-center gap-3 rounded-m">
      <Icon className="box-64" strokeWidth={1.4} />
      <span className="type-15 flex items-center gap-2 font-semibold">
        <Camera className="box-20" />
        {name}
      </span>
    </span>
  );
  return (
    <button
      type="button"
      aria-label={`拍摄${name}`}
      onClick={() => void onPress()}
      className="block w-full active:opacity-80"
    >
      <MyImage source={url} className="aspect-[1/0.63] w-full rounded-m bg-fill object-contain" fallback={drawnCard} />
      {url && <span className="type-15 flex min-h-11 items-center justify-center text-link">{translate(retake)}</span>}
    </button>
  );
};
