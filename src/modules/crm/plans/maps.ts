import { choose } from '@/components/overlay/dialogs';
import type { Point } from '@/location/coordinates';
import type { MapMarker } from '@/location/map/HuaweiMapWebView';
import { toMapPoint } from '@/location/map/MapPathUtils';
import { openApp } from '@/platform/apps';
import { isApple } from '@/platform/shell';
import { ToastUtils } from '@/utils/toast';

interface Target {
  latitude?: number | string | null;
  longitude?: number | string | null;
  customerName?: string;
  name?: string;
  content?: string;
}

/** The map applications of this phone, with the way to a place. */
export const links = (name: string, at: Point, ios = isApple()) => [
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

/** Customers on a map. The names of many would cover one another: then only the chosen one says its own. */
export const customerMarkers = (customers: readonly (Target & { id: string })[] = [], chosen?: string): MapMarker[] =>
  customers.map(({ id, name = '', latitude, longitude }) => ({
    id,
    name: customers.length < 6 || id === chosen ? name : '',
    latitude,
    longitude,
  }));

/** Hands the way to a customer over to one of the phone's map applications. */
export async function openWorkPlanNavigation(target: Target = {}) {
  const at = toMapPoint(target);
  if (!at) return void ToastUtils.info('客户地理信息不全');
  const name = target.customerName || target.name || target.content || '客户';
  const apps = links(encodeURIComponent(name), at);
  const app = await choose(
    apps.map((each) => ({ text: each.text, value: each })),
    `导航到${name}`,
  );
  if (app && !(await openApp(app.link).catch(() => false))) ToastUtils.info(app.missing);
}
