import type { Point } from '@/location/coordinates';
import { calculateDistance } from '@/location/distance';
import { toMapPoint } from '@/location/map/MapPathUtils';

/** "850m" or "1.25km". */
const formatDistance = (metres: number) =>
  metres < 1000 ? `${Math.round(metres)}m` : `${(metres / 1000).toFixed(2)}km`;

/** How far away somebody is; nothing as long as one of the two places isn't known. */
export function distanceWords(place: unknown, here: Point | null) {
  const at = toMapPoint(place);
  return at && here ? `距你约 ${formatDistance(calculateDistance(at, here) * 1000)}` : undefined;
}
