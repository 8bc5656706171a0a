import type { DeviceRow } from '@/api/trackTypes';
import { asItCame } from '@/utils/normalized';
import type { MapMarker } from '../map/HuaweiMapWebView';
import { toMapPoint } from '../map/MapPathUtils';

/** By device, as the back end writes its id: numbers by value, texts by their characters. */
export const orderedRows = (rows: readonly DeviceRow[]) =>
  rows
    .map((row) => ({ row, id: asItCame(row).deviceId }))
    .sort(({ id: a }, { id: b }) => (a < b ? -1 : a > b ? 1 : 0))
    .map(({ row }) => row);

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
