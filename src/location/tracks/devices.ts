import type { DeviceRow } from '@/api/trackTypes';
import type { MapMarker } from '../map/HuaweiMapWebView';
import { toMapPoint } from '../map/MapPathUtils';

/** By device: numbers by value, texts by their characters. */
export const orderedRows = (rows: readonly DeviceRow[]) =>
  rows.toSorted(({ deviceId: a }, { deviceId: b }) => (a < b ? -1 : a > b ? 1 : 0));

/** One marker for each device, named by all who hold it; a device without a position has none. */
export function deviceMarkers(rows: readonly DeviceRow[]): MapMarker[] {
  const devices = new Map<string, DeviceRow[]>();
  for (const row of rows) devices.set(String(row.deviceId), [...(devices.get(String(row.deviceId)) ?? []), row]);
  return [...devices].flatMap(([id, holders]) => {
    const place = toMapPoint(holders[0]);
    const names = holders.flatMap(({ operatorName }) => operatorName || []);
    return place ? [{ id, name: names.join(',') || id, ...place }] : [];
  });
}
