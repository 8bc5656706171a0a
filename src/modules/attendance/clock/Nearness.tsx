import { MapPin } from 'lucide-react';
import { openAppSettings } from '@/platform/apps';
import { pressed } from '@/platform/code';
import { told } from '@/utils/told';
import type { Punch } from './usePunch';

/** Leads to where the phone lets the application use its position, or says where that is. */
export async function openPosition() {
  if (await openAppSettings()) return;
  // The homes show this card in their first frame; dialogs are too large for that.
  const { tell } = await pressed(() => import('@/components/overlay/dialogs'));
  await tell('没有定位权限', { fact: '请在手机或浏览器的设置里允许使用位置，然后重新定位。' });
}

/** The place that counts, and how far it is. */
export const Nearness = ({ punch }: { punch: Punch }) => {
  const { place, distance, inRange, fix, willAsk } = punch;
  if (!place) return null;
  const far = distance && distance >= 1000 ? `${(distance / 1000).toFixed(1)} 公里` : `${distance} 米`;
  const { place: name = '打卡地点' } = place;
  let words = name;
  if (distance !== undefined) words = told`距${name} ${far}`;
  else if (fix) words = told`${name}还没有设置坐标，无法确认范围`;
  return (
    <>
      <p
        className={`type-15 flex items-start gap-1 font-semibold ${inRange ? 'text-good' : fix ? 'text-warm' : 'text-soft'}`}
      >
        <span className="flex h-[1lh] items-center">
          <MapPin className="box-16" />
        </span>
        {words}
      </p>
      {willAsk && <p className="type-13 text-soft">手机问起时，请允许使用位置</p>}
    </>
  );
};
