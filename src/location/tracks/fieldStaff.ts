import dayjs from 'dayjs';
import type { DayKind, TrackedPerson } from '@/api/trackTypes';
import { calculateDistance } from '../distance';
import { toMapPoint } from '../map/MapPathUtils';

/** Whether somebody left the area around their company on that day; each point brings its own radius. */
export function wasOutside({ centerLat, centerLng, gpsInfos }: TrackedPerson): boolean {
  const center = toMapPoint({ lat: centerLat, lng: centerLng });
  return !!gpsInfos?.some((info) => {
    const point = toMapPoint(info);
    return center && point && calculateDistance(center, point) > info.baseDistance;
  });
}

/** The kind of day to ask for: less than a day ago is always today. */
export const dayKind = (chosen: DayKind, date: Date): DayKind => (dayjs().diff(date, 'day') === 0 ? 1 : chosen);
