/** Tracks and devices as the attendance server tells them; all coordinates are GCJ-02. */
export interface TrackPoint {
  lat: number;
  lng: number;
}

/** A way between two places where somebody signed in. */
export interface Trip {
  /** The customer or task at its end. */
  cusName: string;
  startPlace: string;
  endPlace: string;
  /** Kilometres. */
  roadLength?: number | null;
  /** Hours on the way, and hours stayed. */
  elapsedTime?: number | null;
  realTime?: number | null;
  /** What the work report takes over. */
  checkModel?: number;
  proType?: string | number;
  jobTaskId?: string | null;
  syNumber?: number | null;
  memo?: string;
  imgList?: { filePath: string }[] | null;
}

/** A way with the sign-ins at both of its ends; figures may come as texts. */
export interface Journey {
  id?: string;
  /** Kilometres, and hours. */
  roadLength?: number | string | null;
  elapsedTime?: number | string | null;
  startPlaceSignTime?: string | null;
  startPlace?: string;
  endPlaceSignTime?: string | null;
  endPlace?: string;
}

export interface DayTrack {
  coordinatesInfoList?: TrackPoint[] | null;
  companyLocation?: TrackPoint | null;
  centerLat?: number;
  centerLng?: number;
  tripPathInfoList?: Trip[] | null;
}

/** 1 today, 2 yesterday, 3 another day. */
export type DayKind = 1 | 2 | 3;

/** Somebody with a GPS device, and where it was on a day. */
export interface TrackedPerson {
  operatorName: string;
  operatorHeadImgUrl?: string | null;
  /** The company point. */
  centerLat?: number;
  centerLng?: number;
  /** `baseDistance`: the kilometres around the company point that belong to it. */
  gpsInfos?: (TrackPoint & { baseDistance: number })[] | null;
  /** Other names under which the points may come. */
  coordinatesInfoList?: TrackPoint[] | null;
  path?: TrackPoint[] | null;
}

/** A device and somebody who holds it. */
export interface DeviceRow {
  deviceId: number | string;
  operatorName?: string | null;
  phoneNumber?: string | null;
  /** The last position as "31.29,120.58". */
  latANDLng?: string | null;
  address?: string | null;
}

export interface DeviceOverview {
  regNumber: number;
  onlineNumber: number;
  offlineNumber: number;
  onTimeDeviceLocationInfoOutputDtos?: DeviceRow[] | null;
}
