/*
 * Declares the location screens as one table: each entry pairs a Chinese title with a function
 * that imports its screen, so the screen's module is requested only when that function is called.
 * The type arguments of route state the parameters that a screen takes, and the place picker adds
 * PickedPlace as a second type. Two entries also carry example parameters.
 */
import type { TrackedPerson } from '@/api/trackTypes';
import { route } from '@/navigation/route';
import type { PickedPlace } from './picker/places';

/**
 * Shared by both examples, so the centre of the track, its first GPS entry and the picker's
 * starting position coincide.
 */
const point = { lat: 31.297, lng: 120.5897 };

/** Positions, tracks and maps. */
export const routes = {
  TripPathInfoList: route<
    { selected?: string; operatorGuid?: string | null; title?: string; isHiddenBtn?: boolean } | undefined
  >({ title: '行程轨迹', screen: () => import('./tracks/TripPathInfoList') }),
  HistoricalTrack: route({ title: '历史轨迹', screen: () => import('./tracks/HistoricalTrack') }),
  HistoricalTrackDetail: route<{ item: TrackedPerson; title?: string }>({
    title: '历史轨迹',
    screen: () => import('./tracks/HistoricalTrackDetail'),
    example: {
      item: {
        operatorName: '陈志远',
        centerLat: point.lat,
        centerLng: point.lng,
        gpsInfos: [
          { ...point, baseDistance: 0.5 },
          { lat: 31.3085, lng: 120.5921, baseDistance: 0.5 },
        ],
      },
      title: '陈志远的历史轨迹',
    },
  }),
  RealtimeGPSDeviceQuery: route({ title: '设备定位', screen: () => import('./tracks/RealtimeGPSDeviceQuery') }),
  FieldContinuousPositioningSwitch: route({
    title: '持续定位',
    screen: () => import('./tracks/FieldContinuousPositioningSwitch'),
  }),
  LocationSetting: route({ title: '定位设置', screen: () => import('./settings/LocationSetting') }),
  LocationDemo: route({ title: '定位诊断', screen: () => import('./settings/LocationDemo') }),
  WorkOutsideSignAddress2: route<
    {
      type?: string;
      loc?: { latitude?: number; longitude?: number; name?: string | null; address?: string; city?: string };
    },
    PickedPlace
  >({
    title: '选择地点',
    screen: () => import('./picker/WorkOutsideSignAddress2'),
    example: { loc: { latitude: point.lat, longitude: point.lng } },
  }),
};
