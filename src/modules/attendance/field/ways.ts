import { HuaweiMapApiService } from '@/api/HuaweiMapApiService';
import { PublicApiService } from '@/api/PublicApiService';
import type { Point } from '@/location/coordinates';
import { ToastUtils } from '@/utils/toast';

/** A driving way in kilometres and hours, as the tracks of a day show it; zeros when there is none. */
export interface Way {
  roadLength: number;
  elapsedTime: number;
}
const noWay: Way = { roadLength: 0, elapsedTime: 0 };

const written = ({ latitude, longitude }: Point) => [latitude, longitude].map((each) => each.toFixed(6)).join();

/** The way by the back end's own location service. It fails when there is none, and has said why. */
export async function publicWay(from: Point, to: Point): Promise<Way> {
  const { status, message, result } = await PublicApiService.tencentDrivingRoutePlanning(written(from), written(to));
  const route = status === 0 ? result?.routes?.[0] : undefined;
  if (route) return { roadLength: route.distance / 1000, elapsedTime: route.duration / 60 };
  ToastUtils.show((status !== 0 && message) || '没有找到从起点到这里的路线');
  throw new Error('no way');
}

async function askMap(from: Point, to: Point): Promise<Way> {
  const { returnCode, routes } = await HuaweiMapApiService.drivingRoute(from, to);
  if (String(returnCode) !== '0') throw new Error(`the map service refuses: ${returnCode}`);
  const path = routes?.[0]?.paths[0];
  return path ? { roadLength: path.distance / 1000, elapsedTime: path.duration / 3600 } : noWay;
}

let latest: { key: string; way: Promise<Way> } | undefined;

/** The way by the map service, which never fails. The last answer is remembered, so asking ahead saves the wait. */
export function mapWay(from: Point, to: Point): Promise<Way> {
  const key = `${written(from)}->${written(to)}`;
  if (from.latitude === to.latitude && from.longitude === to.longitude) return Promise.resolve(noWay);
  if (latest?.key !== key) {
    const way = askMap(from, to).catch(() => {
      if (latest?.way === way) latest = undefined;
      return noWay;
    });
    latest = { key, way };
  }
  return latest.way;
}
