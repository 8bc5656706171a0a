/*
 * Loads the map service's script into the page and describes the parts of it that are used.
 * `loadMapSdk` adds a script element whose URL names `initMap` as callback; that callback, a load
 * error or the timer settles the promise. `loading` holds the promise only while it is pending,
 * and afterwards the global `HWMapJsSDK` answers further calls.
 */
import { AppConfig } from '@/config/AppConfig';

/** What the application uses of the map service's own script. */
interface LatLng {
  lat: number;
  lng: number;
}
interface SdkMap {
  setCenter(center: LatLng): void;
  getZoom(): number;
  setZoom(zoom: number): void;
  onZoomChanged(listener: () => void): void;
  on(type: 'click', listener: (event: { coordinate: [number, number] }) => void): void;
}
export interface SdkOverlay {
  /** Null takes it off the map. */
  setMap(map: SdkMap | null): void;
}
interface SdkMarker extends SdkOverlay {
  setPosition(position: LatLng): void;
  addListener(type: 'click', listener: () => void): void;
}
export interface MapSdk {
  HWMap: new (element: HTMLElement, options: { center: LatLng; zoom: number } & Record<string, unknown>) => SdkMap;
  HWMarker: new (options: { map: SdkMap; position: LatLng } & Record<string, unknown>) => SdkMarker;
  HWPolyline: new (options: { map: SdkMap; path: LatLng[] } & Record<string, unknown>) => SdkOverlay;
  HWCircle: new (options: { map: SdkMap; center: LatLng; radius: number } & Record<string, unknown>) => SdkOverlay;
  HWMapUtils: { epsgToLatLng(coordinate: [number, number]): LatLng };
}

declare global {
  interface Window {
    HWMapJsSDK?: MapSdk;
    initMap?: () => void;
  }
}

let loading: Promise<MapSdk> | undefined;
/**
 * Milliseconds until a script that neither calls back nor reports an error counts as failed.
 */
const PATIENCE = 15_000;

/** Fetches the map service's script once; after a failure the next call tries again. */
export function loadMapSdk(): Promise<MapSdk> {
  if (!loading && window.HWMapJsSDK) return Promise.resolve(window.HWMapJsSDK);
  // Calls made during a load get the same promise, so there is one script element and one
  // `initMap` at a time.
  loading ??= new Promise<MapSdk>((resolve, reject) => {
    const fail = () => {
      // Without this reset, later calls would get the rejected promise again.
      loading = undefined;
      script.remove();
      reject(new Error('地图没有加载出来，请检查网络'));
    };
    const timer = setTimeout(fail, PATIENCE);
    window.initMap = () => {
      clearTimeout(timer);
      // The callback alone isn't enough: without the global there is nothing to hand over.
      if (!window.HWMapJsSDK) return fail();
      loading = undefined;
      resolve(window.HWMapJsSDK);
    };
    const script = document.createElement('script');
    script.async = true;
    script.src = `${AppConfig.HUAWEI_MAP_ROUTE_API_BASE_URL}/mapjs/v1/api/js?callback=initMap`;
    script.onerror = () => {
      clearTimeout(timer);
      fail();
    };
    document.head.append(script);
  });
  return loading;
}
