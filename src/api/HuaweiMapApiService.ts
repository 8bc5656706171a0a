import { AppConfig } from '@/config/AppConfig';
import { ApiException } from './ApiException';
import { send } from './http';

/** A place or building of the map service; its coordinates are GCJ-02. */
export interface MapSite {
  siteId?: string;
  name?: string;
  formatAddress?: string;
  /** It covers an area that holds the point asked for. */
  aoiFlag?: boolean;
  location?: { lat: number; lng: number };
  address?: Record<string, unknown> & { formatAddress?: string; detail?: unknown; locality?: string; city?: string };
}

/** The service's own word on each answer: anything but "0" is a refusal, for the caller to test. */
interface MapAnswer {
  returnCode?: string | number;
  returnDesc?: string;
}
export type SitesAnswer = MapAnswer & { sites?: MapSite[] };
export type RouteAnswer = MapAnswer & {
  /** Metres and seconds. */
  routes?: { paths: { distance: number; duration: number }[] }[];
};

type Point = { latitude: number | string; longitude: number | string };

async function post<Answer>(url: string, data: object, timeout = 10_000): Promise<Answer> {
  const { status, body } = await send({ method: 'post', url, data, timeout });
  if (status < 200 || status > 299) throw new ApiException(ApiException.ERROR_CONNECT, '地图服务暂时无法访问');
  return body as Answer;
}

const site = (operation: string, data: object) =>
  post<SitesAnswer>(`${AppConfig.HUAWEI_MAP_API_BASE_URL}/mapApi/v1/siteService/${operation}`, {
    ...data,
    language: 'zh-CN',
  });
const at = (longitude: number | string, latitude: number | string) => ({
  lng: Number(longitude),
  lat: Number(latitude),
});

/** The map service: addresses, places and routes. Nothing is toasted; the answers come as the service gives them. */
export const HuaweiMapApiService = {
  geocode: (address: string) => site('geocode', { address: address.trim() }),
  reverseGeocode: (longitude: number | string, latitude: number | string) =>
    site('reverseGeocode', { location: at(longitude, latitude), radius: 10 }),
  nearbySearch: (
    longitude: number | string,
    latitude: number | string,
    { radius = 300, query }: { radius?: number; query?: string } = {},
  ) =>
    site('nearbySearch', {
      location: at(longitude, latitude),
      radius,
      ...(query && { query }),
      pageIndex: 1,
      pageSize: 20,
    }),
  searchByText: (query: string, near?: Point) =>
    site('searchByText', {
      query: query.trim(),
      ...(near && { location: at(near.longitude, near.latitude) }),
      countryCode: 'CN',
      pageIndex: 1,
      pageSize: 20,
    }),
  drivingRoute: (origin: Point, destination: Point, extra: object = {}) =>
    post<RouteAnswer>(
      `${AppConfig.HUAWEI_MAP_ROUTE_API_BASE_URL}/mapApi/v1/routeService/driving`,
      {
        origin: at(origin.longitude, origin.latitude),
        destination: at(destination.longitude, destination.latitude),
        language: 'zh_CN',
        ...extra,
      },
      15_000,
    ),
};
