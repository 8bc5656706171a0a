import type { TrackedPerson } from '@/api/trackTypes';
import { calculateDistance } from '../distance';
import { toMapPoint } from '../map/MapPathUtils';

/**
 * Whether somebody left the area around their company on that day; each point brings its own radius. Who has no company
 * point works in the field all day.
 */
export function wasOutside({ centerLat, centerLng, gpsInfos }: TrackedPerson): boolean {
  const center = toMapPoint({ lat: centerLat, lng: centerLng });
  if (!center) return !!gpsInfos?.length;
  return !!gpsInfos?.some((info) => {
    const point = toMapPoint(info);
    return point && calculateDistance(center, point) > info.baseDistance;
  });
}
