import { vi } from 'vitest';

/** A map that draws nothing: a test taps it and sees which markers lie on it. Undone by `vi.unstubAllGlobals()`. */
export function fakeMap() {
  type Options = { map: unknown; position?: { lat: number; lng: number }; label?: { text: string } };
  const markers = new Set<Marker>();
  let onTap: (event: { coordinate: [number, number] }) => void = () => {};
  class Overlay {
    press = () => {};
    constructor(readonly options: Options) {}
    setMap() {
      markers.delete(this as Marker);
    }
    addListener(_: string, listener: () => void) {
      this.press = listener;
    }
  }
  class Marker extends Overlay {
    constructor(options: Options) {
      super(options);
      markers.add(this);
    }
  }
  class HWMap {
    setCenter() {}
    /** So near that each label has room. */
    getZoom = () => 22;
    setZoom() {}
    onZoomChanged() {}
    on(_: string, listener: typeof onTap) {
      onTap = listener;
    }
  }
  vi.stubGlobal('HWMapJsSDK', {
    HWMap,
    HWMarker: Marker,
    HWPolyline: Overlay,
    HWCircle: Overlay,
    HWMapUtils: { epsgToLatLng: ([lng, lat]: [number, number]) => ({ lat, lng }) },
  });
  // A map that an earlier test has left waits for the real script, and all others with it.
  window.initMap?.();
  return {
    /** The labelled markers by their names. */
    names: () => [...markers].flatMap(({ options }) => options.label?.text ?? []),
    press: (name: string) => [...markers].find(({ options }) => options.label?.text === name)?.press(),
    tap: (lat: number, lng: number) => onTap({ coordinate: [lng, lat] }),
  };
}
