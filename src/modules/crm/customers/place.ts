import { HuaweiMapApiService, type MapSite } from '@/api/HuaweiMapApiService';
import { sitesOf } from '@/location/picker/places';

const text = (value: unknown) => (typeof value === 'string' && value.trim() ? value.trim() : undefined);

/** A site's province, city, district and, where it is known, township; nothing when one of the first three is missing. */
export function getHuaweiArea({ address: told }: MapSite): string | null {
  const address = told ?? {};
  const { adminArea, subAdminArea, tertiaryAdminArea, subLocality } = address;
  const province = text(adminArea) ?? text(address.province);
  const city = text(address.city) ?? text(address.locality) ?? text(subAdminArea);
  const below = text(subLocality);
  const district =
    text(tertiaryAdminArea) ?? text(address.district) ?? (below && /[区县市旗]$/.test(below) ? below : undefined);
  const township = text(address.township) ?? (below === district ? undefined : below);
  if (!province || !city || !district) return null;
  return [province, city, district, township].filter(Boolean).join(' ');
}

interface SitePoint {
  latitude: number;
  longitude: number;
}

/** Where a site lies, unless the service names no place on earth. */
export function getSitePoint({ location }: MapSite): SitePoint | undefined {
  const { lat, lng } = (location ?? {}) as { lat?: unknown; lng?: unknown };
  if ([lat, lng].some((value) => value === undefined || value === null || value === '')) return undefined;
  const [latitude, longitude] = [Number(lat), Number(lng)];
  const isOnEarth = Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180;
  return isOnEarth && (latitude || longitude) ? { latitude, longitude } : undefined;
}

const regionIn = (sites: MapSite[]) => sites.map(getHuaweiArea).find(Boolean)?.split(' ');

/** What an address, or a point of the map, says of where a customer is. */
export interface Place {
  latitude?: string;
  longitude?: string;
  /** Province, city, district and, where it is known, township. */
  region?: string[];
  /** What the user has to do themselves. */
  placeNote?: string;
}

/** Nothing where the map service doesn't know it, or doesn't answer: a point stands without its region too. */
const regionAt = ({ latitude, longitude }: SitePoint) =>
  HuaweiMapApiService.reverseGeocode(longitude, latitude)
    .then((answer) => regionIn(sitesOf(answer)))
    .catch(() => undefined);

const asPlace = ({ latitude, longitude }: SitePoint, region?: string[]): Place => ({
  latitude: String(latitude),
  longitude: String(longitude),
  region,
  placeNote: region ? undefined : '未获取所在地区，请手动选择',
});

export const placeAtPoint = async (point: SitePoint): Promise<Place> => asPlace(point, await regionAt(point));

export async function placeOfAddress(address = ''): Promise<Place> {
  if (!address.trim()) return {};
  try {
    const site = sitesOf(await HuaweiMapApiService.geocode(address)).find(getSitePoint);
    const point = site && getSitePoint(site);
    if (!point) return { placeNote: '未找到地址坐标，请在地图中选择地点' };
    return asPlace(point, regionIn([site]) ?? (await regionAt(point)));
  } catch {
    return { placeNote: '地址定位失败，请在地图中选择地点' };
  }
}
