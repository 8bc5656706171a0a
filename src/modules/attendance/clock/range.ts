import type { Point } from '@/location/coordinates';
import { calculateDistance } from '@/location/distance';
import type { AttendanceDayData, AttendancePlace } from './api';

/** Some back ends send numbers as texts. Nobody could clock in if they didn't count. */
const numberOf = (value: unknown) => (Number.isFinite(Number.parseFloat(`${value}`)) ? Number(value) : undefined);

/** Where a place lies; nothing when nobody has entered its coordinates. */
export function pointOf({ dimension, longitude }: Partial<AttendancePlace> = {}): Point | undefined {
  const [latitude, east] = [numberOf(dimension), numberOf(longitude)];
  return latitude === undefined || east === undefined ? undefined : { latitude, longitude: east };
}

function metresTo(place: AttendancePlace, point: Point | undefined) {
  const centre = pointOf(place);
  return centre && point && Math.round(calculateDistance(centre, point) * 10_000_000) / 10_000;
}

/**
 * The place that a punch counts for: the person's only one, else the nearest of several. Of two equally near ones it is
 * the later; when none can be measured it is the first.
 */
export function choosePlace(today: AttendanceDayData | null | undefined, point?: Point): AttendancePlace | undefined {
  if (today?.place) return today.place;
  const list = today?.placelist ?? [];
  let nearest: { place: AttendancePlace; metres: number } | undefined;
  for (const place of list) {
    const metres = metresTo(place, point);
    if (metres !== undefined && (!nearest || metres <= nearest.metres)) nearest = { place, metres };
  }
  return nearest?.place ?? list[0];
}

/** How far a point lies from a place, in whole metres, and whether that is near enough; nothing when it can't be told. */
export function rangeOf(place: AttendancePlace | undefined, point: Point | undefined) {
  const metres = place && metresTo(place, point);
  const reach = numberOf(place?.range);
  if (metres === undefined || reach === undefined) return { distance: undefined, inRange: undefined };
  const distance = Math.round(metres);
  return { distance, inRange: distance <= reach };
}
