import { MapPin } from 'lucide-react';
import { openAppSettings } from '@/platform/apps';
import { translate } from '@/translations';
import type { Punch } from './usePunch';

/** Leads to where the phone lets the application use its position, or says where that is. */
export async function openPosition() {
  if (openAppSettings()) return;
  // The homes show this card in their first frame; dialogs are too large for that.
  const { tell } = await import('@/components/overlay/dialogs');
  await tell('请在浏览器的网站设置里允许使用位置，然后重新定位。', { title: translate('attendance.prompt') });
}

/** How near the place is, in words, and what helps when that isn't near enough or not known. */
export const Nearness = ({ punch }: { punch: Punch }) => {
  const { place, distance, inRange, fix, isAllowPosition } = punch;
  if (!place) return null;
  const far = distance && distance >= 1000 ? `${(distance / 1000).toFixed(1)} 公里` : `${distance} 米`;
  let words = place.place;
  if (isAllowPosition === false) words = '没有定位权限';
  else if (distance !== undefined) words = `距${place.place} ${far}${inRange ? '' : '，不在打卡范围'}`;
  else if (fix) words = `${place.place}还没有设置坐标，无法确认范围`;
  const help = (label: string, onPress: () => unknown) => (
    <button type="button" onClick={() => void onPress()} className="type-15 -my-2 min-h-11 pr-2 text-link">
      {label}
    </button>
  );
  return (
    <>
      <p
        className={`type-15 flex items-start gap-1 font-semibold ${inRange ? 'text-good' : fix ? 'text-warm' : 'text-soft'}`}
      >
        <MapPin className="box-16 mt-0.5" strokeWidth={1.9} />
        {words}
      </p>
      {isAllowPosition === false
        ? help('去设置', openPosition)
        : inRange === false && help(translate('attendance.retry_location'), punch.locate)}
    </>
  );
};
