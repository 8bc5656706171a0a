/*
 * Shows the company's GPS devices on a clustered map with a list of holders beneath, and keeps the
 * selection of the two in step. The loaded rows are sorted once, and both the markers and the list
 * come from that order. Pressing a row selects it and sends the map a focus request; pressing a
 * marker selects a row and scrolls the list to it.
 */
import { useMemo, useRef, useState } from 'react';
import type { DeviceRow } from '@/api/trackTypes';
import { RetryRow } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { Page } from '@/components/Page';
import { PhoneNumber } from '@/components/PhoneNumber';
import { useLoad } from '@/components/useLoad';
import { HuaweiMapWebView } from '../map/HuaweiMapWebView';
import { useOwnPosition } from '../useOwnPosition';
import { TrackApi } from './api';
import { deviceMarkers, orderedRows } from './devices';

interface RowProps {
  row: DeviceRow;
  selected: boolean;
  onPress: () => void;
}

/**
 * The phone number stands beside the button, not inside it, so that calling somebody doesn't also
 * select the row. A row without a name falls back to its device id.
 */
const Row = ({ row, selected, onPress }: RowProps) => (
  <li className={`flex flex-wrap items-center gap-3 p-3 ${selected ? 'bg-picked' : ''}`}>
    <button
      type="button"
      aria-pressed={selected}
      onClick={onPress}
      className="flex min-w-0 flex-1 basis-[12em] items-center gap-3 text-left"
    >
      <Face name={row.operatorName || '#'} />
      <span className="min-w-0 flex-1">
        <span className="type-15 block font-semibold">{row.operatorName || `设备 ${row.deviceId}`}</span>
        <span className="type-13 block text-soft">{row.address || '没有位置'}</span>
        {row.latANDLng && <span className="type-13 block text-mute">{row.latANDLng.replace(',', ', ')}</span>}
      </span>
    </button>
    {row.phoneNumber && <PhoneNumber phone={row.phoneNumber} name={row.operatorName} />}
  </li>
);

/** Where the company's GPS devices are, and who holds them. */
export default function RealtimeGPSDeviceQuery() {
  const { data, failed, reload } = useLoad(TrackApi.GetOnTimeDeviceLocationInfo);
  const own = useOwnPosition();
  const [selected, setSelected] = useState<DeviceRow>();
  // A counter rather than a flag: pressing the row that is already selected still changes the
  // number, so the map receives a new value.
  const [focusRequest, setFocusRequest] = useState(0);
  const list = useRef<HTMLUListElement>(null);
  // Sorting makes a new array but keeps the row objects, which the list compares by identity to
  // find the selected one.
  const rows = useMemo(() => orderedRows(data?.onTimeDeviceLocationInfoOutputDtos ?? []), [data]);
  const markers = useMemo(() => deviceMarkers(rows), [rows]);

  const onMapMarkerPress = (deviceId: number | string) => {
    // Compared as text, because deviceMarkers turns the ids into strings. If several people hold a
    // device, its first row is taken: with the ids 9, 10, 10 a press on "10" gives place 1.
    const place = rows.findIndex((row) => String(row.deviceId) === String(deviceId));
    if (place < 0) return;
    setSelected(rows[place]);
    // The place fits the list's children because each row renders exactly one li, in the same
    // order.
    list.current?.children[place]?.scrollIntoView({ behavior: 'smooth', block: 'start' });
  };

  return (
    <>
      <HuaweiMapWebView
        className="h-[min(400px,45vh)] w-full"
        mode="cluster"
        markers={markers}
        selectedMarkerId={selected?.deviceId}
        focusRequest={focusRequest}
        onMarkerPress={onMapMarkerPress}
        currentLocation={own}
        companyLocation={null}
      />
      <p className="type-15 flex flex-none flex-wrap gap-x-4 bg-card wide sides-4 py-3 text-soft shadow-card">
        <span>设备注册：{data?.regNumber ?? 0} 台</span>
        <span>
          在线：<b className="text-ink">{data?.onlineNumber ?? 0}</b> 台
        </span>
        <span>离线：{data?.offlineNumber ?? 0} 台</span>
      </p>
      <Page>
        {failed && <RetryRow error={failed} text="设备没有加载出来，点此重试" onRetry={reload} />}
        {rows.length > 0 && (
          <ul ref={list} className="flex-none divide-y divide-line overflow-hidden rounded-l bg-card shadow-card">
            {rows.map((row, index) => (
              <Row
                key={index}
                row={row}
                selected={row === selected}
                onPress={() => {
                  setSelected(row);
                  // Only presses in the list count up; a marker press selects without a focus
                  // request.
                  setFocusRequest((count) => count + 1);
                }}
              />
            ))}
          </ul>
        )}
      </Page>
    </>
  );
}
