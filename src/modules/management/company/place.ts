import { refusal } from '@/api/ApiException';
import { HuaweiMapApiService } from '@/api/HuaweiMapApiService';
import { normalizeHuaweiAddress } from '@/location/address';
import { isPermissionError, locate, type Point } from '@/location/LocationUtils';
import { toMapPoint } from '@/location/map/MapPathUtils';
import type { Answer } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { many } from '@/utils/many';

/** Where a company is, as the server keeps it. */
export interface CompanyPlace {
  location: Point;
  positionData: {
    address: string;
    formattedAddress: string;
    name: string;
    province: string;
    city: string;
    district: string;
  };
}

/** The place that a record holds as a JSON text; nothing where that is none. */
export function placeOf(text?: string | null): CompanyPlace | undefined {
  try {
    const { location, positionData } = JSON.parse(text ?? '');
    const point = toMapPoint(location);
    return point && positionData && { location: point, positionData };
  } catch {
    return undefined;
  }
}

/** Finds where the phone is, or fails in words for the user. */
export async function placeHere(): Promise<CompanyPlace> {
  const fix = await locate({ skipCache: true, maximumAge: 0 }).catch((error) => {
    const denied = isPermissionError(error) && translate('attendance.allow_location_permission_tips');
    throw refusal(denied || '定位失败，请检查定位权限或重试');
  });
  const location = toMapPoint(fix);
  if (!location) throw refusal('定位失败，请重试');
  const answer = await HuaweiMapApiService.reverseGeocode(location.longitude, location.latitude).catch(() => {
    throw refusal('地址解析失败，请重试');
  });
  const sites = many(answer.sites).filter(({ name }) => name?.trim());
  if (!sites.length) throw refusal('未获取地点名称，请重试或选择附近地点');
  const { title, standard_address, province, city, district } = normalizeHuaweiAddress({ sites });
  return {
    location,
    positionData: { address: title, formattedAddress: standard_address, name: title, province, city, district },
  };
}

/** The place that was chosen on the map instead. It names no province and no district. */
export const adjusted = (
  { positionData: before }: CompanyPlace,
  { name, address, city, latitude, longitude }: Answer<'WorkOutsideSignAddress2'>,
): CompanyPlace => ({
  location: { latitude, longitude },
  positionData: {
    ...before,
    address: name || address,
    formattedAddress: address || name,
    name,
    city: city || before.city,
  },
});
