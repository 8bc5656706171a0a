import { choose } from '@/components/overlay/dialogs';
import { openApp } from '@/platform/apps';
import { platform } from '@/platform/shell';
import { ToastUtils } from '@/utils/toast';

/** A place as records hold it, in words or numbers. */
export interface Place {
  latitude?: number | string | null;
  longitude?: number | string | null;
}

/** Whether a coordinate is there; 0 is one. */
export const hasCoordinate = (value: Place['latitude']): value is number | string =>
  value !== undefined && value !== null && String(value).trim() !== '' && Number.isFinite(Number(value));

/** A position that lies on the earth, as numbers. */
export function coordinatesOf(place?: Place | null) {
  if (!hasCoordinate(place?.latitude) || !hasCoordinate(place.longitude)) return undefined;
  const [latitude, longitude] = [Number(place.latitude), Number(place.longitude)];
  return Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180 ? { latitude, longitude } : undefined;
}

interface Target extends Place {
  customerName?: string;
  name?: string;
  content?: string;
}

const links = (name: string, at: { latitude: number; longitude: number }, ios: boolean) => [
  {
    text: '高德地图',
    link: `${ios ? 'iosamap' : 'androidamap'}://navi?sourceApplication=CRM&backScheme=velkor&poiname=${name}&lat=${at.latitude}&lon=${at.longitude}&dev=0`,
    missing: '请先安装高德地图',
  },
  {
    text: '百度地图',
    link: `baidumap://map/direction?destination=latlng:${at.latitude},${at.longitude}|name:${name}&mode=driving&coord_type=gcj02`,
    missing: '请先安装百度地图',
  },
  ...(ios
    ? [
        {
          text: '苹果地图',
          link: `https://maps.apple.com/?daddr=${at.latitude},${at.longitude}&dirflg=d`,
          missing: '无法打开苹果地图',
        },
      ]
    : []),
];

/** Hands the way to a customer over to one of the phone's map applications. */
export async function openWorkPlanNavigation(target: Target = {}) {
  const at = coordinatesOf(target);
  if (!at) return void ToastUtils.info('客户地理信息不全');
  const name = target.customerName || target.name || target.content || '客户';
  const apps = links(encodeURIComponent(name), at, platform() === 'ios');
  const app = await choose(
    apps.map((each) => ({ text: each.text, value: each })),
    `导航到${name}`,
  );
  if (app && !(await openApp(app.link).catch(() => false))) ToastUtils.info(app.missing);
}
