/*
 * Turns answers about a team's day into points, markers and titles for the map. The company, staff
 * and tracks go through toMapPoint, and what it can't place comes back undefined or drops out of
 * the list. Plan markers keep their raw coordinates instead, so a visit without a place stays in
 * the list.
 */
import type { Point } from '@/location/coordinates';
import type { MapMarker } from '@/location/map/HuaweiMapWebView';
import { toMapPoint } from '@/location/map/MapPathUtils';
import { companyNow } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import type { DayAnswer, EmployeeDynamicRecord, PlanSummary } from './records';

/** Where the company is, however the answer writes it. */
export function companyPlace(answer: Pick<DayAnswer, 'companyLocation' | 'companyLatitude' | 'companyLongitude'> = {}) {
  const { companyLocation: place, companyLatitude: latitude, companyLongitude: longitude } = answer;
  // The flat fields serve only when there is no place object at all; they don't fill in a
  // coordinate that the object lacks.
  if (!place) return toMapPoint({ latitude, longitude });
  return toMapPoint({
    latitude: place.latitude ?? place.lat ?? place.dimension,
    longitude: place.longitude ?? place.lng,
  });
}

/**
 * planMarkers also tries names that PlanSummary doesn't declare, such as lat or customerLat; the
 * widened type lets it read them as unknown.
 */
type Placed = PlanSummary & Record<string, unknown>;
/** The customers of a day's visits. */
export const planMarkers = (plans: PlanSummary[] | null | undefined): (MapMarker & { source: PlanSummary })[] =>
  (Array.isArray(plans) ? (plans as Placed[]) : []).map((plan, index) => ({
    id: plan.id ?? plan.customerId ?? index,
    name: plan.customerName ?? plan.name ?? '客户',
    latitude: (plan.latitude ?? plan.lat ?? plan.customerLatitude ?? plan.customerLat) as number | string,
    longitude: (plan.longitude ?? plan.lng ?? plan.customerLongitude ?? plan.customerLng) as number | string,
    source: plan,
  }));

/** "查看今日位置", "查看3月5日位置". */
export function placesTitle(date?: string) {
  if (!date) return '查看位置';
  // Both sides are compared by calendar day, so the time within companyNow doesn't matter.
  return `查看${dayjs(date).isSame(dayjs(companyNow()), 'day') ? '今日' : DateUtils.dayWords(date)}位置`;
}

/** Those whose last position is known. */
export const staffMarkers = (people: EmployeeDynamicRecord[]): MapMarker[] =>
  people.flatMap((person) => {
    // An empty list makes flatMap leave the person out, where map would keep a hole.
    const place = toMapPoint(person);
    return place ? [{ id: person.userId, name: person.name, ...place }] : [];
  });

const latitudes = ['latitude', 'lat', 'Latitude', 'Lat', 'gpsLatitude', 'GpsLatitude', 'GpsLat'];
const longitudes = ['longitude', 'lng', 'Longitude', 'Lng', 'gpsLongitude', 'GpsLongitude', 'GpsLng'];
/** A recorded track, whichever names its points use; a point without a place is left out. */
export const trackPath = (points: unknown): Point[] =>
  (Array.isArray(points) ? (points as Record<string, unknown>[]) : []).flatMap((point) => {
    const location = (point?.location ?? {}) as { lat?: unknown; lng?: unknown };
    // The first name with a value other than undefined or null wins, in the order of the lists
    // above; an empty string or 0 also ends the search.
    const first = (names: string[]) =>
      names.map((name) => point?.[name]).find((value) => value !== undefined && value !== null);
    const place = { latitude: first(latitudes) ?? location.lat, longitude: first(longitudes) ?? location.lng };
    return toMapPoint(place) ?? [];
  });
