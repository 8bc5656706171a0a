import { HuaweiMapApiService, type MapSite, type SitesAnswer } from '@/api/HuaweiMapApiService';
import { PublicApiService } from '@/api/PublicApiService';
import type { Point } from './coordinates';
import type { AddressRecord } from './types';

/** What stands in place of an address that wasn't found. */
export const NO_ADDRESS = '无法获取地址信息';

const firstText = (...values: unknown[]) =>
  values.find((value): value is string => typeof value === 'string' && value.trim() !== '')?.trim() ?? '';

const formatted = ({ formatAddress, address }: MapSite) =>
  firstText(formatAddress, address?.formatAddress, address?.detail);

/** The names that a written address begins with, for a service that doesn't list them. */
function readNames(text: string) {
  const [, city = '', district = ''] = /^(北京市|天津市|上海市|重庆市)(?:(.+?[区县]))?/.exec(text) ?? [];
  if (city) return { municipality: city, province: '', city: '', district };
  const [, province = '', town = '', part = ''] =
    /^(.+?(?:省|自治区|特别行政区))(.+?(?:市|自治州|地区|盟))(?:(.+?[市区县旗]))?/.exec(text) ?? [];
  return { municipality: '', province, city: town, district: part };
}

/** The address in the map service's answer: an area that holds the point first, else a place with a name. */
export function normalizeHuaweiAddress(answer: SitesAnswer | null | undefined): AddressRecord {
  if (answer?.returnCode !== undefined && String(answer.returnCode) !== '0') throw new Error('地址解析服务返回失败');
  const sites = (answer?.sites ?? []).filter((site) => site && (formatted(site) || firstText(site.name)));
  const site =
    sites.find((site) => site.aoiFlag) ?? sites.find((site) => formatted(site) && firstText(site.name)) ?? sites[0];
  if (!site) throw new Error('未获取到当前位置的地址');

  const title = firstText(site.name);
  const standard_address = formatted(site) || title;
  const detail = site.address?.detail;
  const parts: Record<string, unknown> = { ...site.address, ...(typeof detail === 'object' && detail) };
  const read = readNames(standard_address);
  return {
    address: standard_address.includes(title) ? standard_address : standard_address + title,
    standard_address,
    title,
    country: firstText(parts.country),
    province: firstText(parts.adminArea, parts.province, parts.provinceName, read.municipality, read.province),
    city: firstText(parts.city, parts.cityName, read.municipality, parts.locality, parts.subAdminArea, read.city),
    district: firstText(parts.subLocality, parts.tertiaryAdminArea, parts.district, parts.districtName, read.district),
  };
}

/** The address of a GCJ-02 position. Never fails: without an address the record says so, with `addressError`. */
export async function reverseGeocode({ latitude, longitude }: Point): Promise<AddressRecord> {
  try {
    return normalizeHuaweiAddress(await HuaweiMapApiService.reverseGeocode(longitude, latitude));
  } catch (addressError) {
    const none = { title: '', country: '', province: '', city: '', district: '' };
    return { address: NO_ADDRESS, standard_address: NO_ADDRESS, ...none, addressError };
  }
}

/** A GCJ-02 position in one line: the first address that is written out, else the name of a place; empty without any. */
export async function addressLine({ latitude, longitude }: Point): Promise<string> {
  const answer = await HuaweiMapApiService.reverseGeocode(longitude, latitude);
  const sites = (answer?.sites ?? []).filter(Boolean);
  const written = sites.flatMap(({ formatAddress, address }) => [formatAddress, address?.formatAddress]);
  return firstText(...written, ...sites.map(({ name }) => name));
}

/** The address in the words of the back end's own location service; it fails with that client's error. */
export async function getAddressFromCoordinates(latitude: number, longitude: number) {
  const { status, result } = await PublicApiService.GetLocationName(latitude, longitude);
  if (status !== 0) return {};
  return {
    address: result?.address,
    ...result?.address_component,
    title: result?.address_reference?.landmark_l2?.title,
    ...result?.formatted_addresses,
    latitude,
    longitude,
  };
}
