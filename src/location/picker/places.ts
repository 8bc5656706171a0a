import type { MapSite, SitesAnswer } from '@/api/HuaweiMapApiService';
import type { Point } from '../coordinates';
import { toMapPoint } from '../map/MapPathUtils';

/** A place that somebody chose on the map, in GCJ-02. */
export interface PickedPlace extends Point {
  /** The map service's id; a bare point has none. */
  siteId?: string;
  name: string;
  address: string;
  city: string;
}

/** The sites of an answer. It fails where the service refuses; that it has found nothing is no refusal. */
export function sitesOf({ returnCode = 0, returnDesc = '', sites }: SitesAnswer): MapSite[] {
  if (Number(returnCode) !== 0 && !/zero|no.?result|not.?found/i.test(returnDesc))
    throw new Error(`the map service refuses: ${returnDesc || returnCode}`);
  return sites ?? [];
}

const text = (value: unknown) => (typeof value === 'string' ? value : '');

/** A site of the map service as a place; nothing when it lacks a name or a position. */
export function toAddress({ siteId, name, formatAddress, address, location }: MapSite): PickedPlace | undefined {
  const point = toMapPoint(location);
  if (!point || !name?.trim()) return undefined;
  return {
    siteId,
    name: name.trim(),
    address: text(formatAddress) || text(address?.detail) || name,
    city: text(address?.locality) || text(address?.city),
    ...point,
  };
}

/** A point without a name of its own. */
export const barePlace = (point: Point): PickedPlace => ({ name: '所选位置', address: '', city: '', ...point });

/** The place at a tapped point: an area that has a name first. It keeps the tapped position, not the site's. */
export function placeAt({ latitude, longitude }: Point, sites: readonly MapSite[] = []): PickedPlace {
  const site = sites.find(({ aoiFlag, name }) => aoiFlag && name) ?? sites.find(({ name }) => name) ?? sites[0];
  const place = site && toAddress({ ...site, location: { lat: latitude, lng: longitude } });
  return place ?? barePlace({ latitude, longitude });
}

export const isSamePlace = (a: PickedPlace, b: PickedPlace) =>
  a.siteId && b.siteId
    ? a.siteId === b.siteId
    : a.name === b.name && a.latitude === b.latitude && a.longitude === b.longitude;
