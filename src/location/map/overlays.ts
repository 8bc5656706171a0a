import type { Point } from '../coordinates';
import { toMapPoint } from './MapPathUtils';

export interface MapMarker {
  id: number | string;
  /** The label on the map. */
  name: string;
  latitude?: number | string | null;
  longitude?: number | string | null;
}

export interface MapContent {
  /** A way through a day, places or devices, or people. */
  mode: 'track' | 'cluster' | 'employees';
  path?: readonly Point[];
  /** Shows a marker on the path, at `playbackIndex`. */
  playback?: boolean;
  playbackIndex?: number;
  markers?: readonly MapMarker[];
  selectedMarkerId?: number | string | null;
  currentLocation?: Point | null;
  companyLocation?: Point | null;
  /** Kilometres around the company that count as being there. */
  radius?: number;
}

type Look = 'own' | 'company' | 'start' | 'end' | 'playback' | 'place' | 'person' | 'selected';
export type Overlay =
  | { kind: 'marker'; key: string; at: Point; look: Look; name?: string; id?: number | string; count?: number }
  | { kind: 'line'; key: string; path: Point[] }
  | { kind: 'circle'; key: string; at: Point; radius: number };

const points = (records: readonly unknown[] = []) => records.flatMap((record) => toMapPoint(record) ?? []);

/** Where a point lies on the whole earth's map, in pixels: 256 of them at zoom 0, twice as many at each step. */
function pixelsOf({ latitude, longitude }: Point, zoom: number) {
  const world = 256 * 2 ** zoom;
  return {
    x: (longitude / 360) * world,
    y: (Math.asinh(Math.tan((latitude * Math.PI) / 180)) / (2 * Math.PI)) * world,
  };
}

/** So near to one another markers would cover each other, and share one: a thumb meets nobody else's. */
const COVERED = 40;
/** However near one looks, those within some ten metres stand at the same door. */
const CLOSEST = 19;

/** The markers with a place, those together that share one. It stands where the first of them is, the chosen one before all. */
function together(markers: readonly MapMarker[], zoom: number, isChosen: (marker: MapMarker) => boolean) {
  const groups: { at: Point; x: number; y: number; group: MapMarker[] }[] = [];
  for (const marker of [...markers.filter(isChosen), ...markers.filter((each) => !isChosen(each))]) {
    const at = toMapPoint(marker);
    if (!at) continue;
    const { x, y } = pixelsOf(at, Math.min(zoom, CLOSEST));
    const near = groups.find((each) => Math.abs(each.x - x) < COVERED && Math.abs(each.y - y) < COVERED);
    if (near) near.group.push(marker);
    else groups.push({ at, x, y, group: [marker] });
  }
  return groups;
}

/** What lies on the map for this content, as near as one looks; what has no usable place is left off. */
export function overlaysOf(content: MapContent, zoom = CLOSEST): Overlay[] {
  const { mode, markers = [], selectedMarkerId, radius } = content;
  const overlays: Overlay[] = [];
  const mark = (look: Look, at: Point | undefined) => at && overlays.push({ kind: 'marker', key: look, at, look });

  const company = toMapPoint(content.companyLocation);
  if (company && radius) overlays.push({ kind: 'circle', key: 'area', at: company, radius: radius * 1000 });
  mark('company', company);
  if (mode === 'track') {
    const path = points(content.path);
    if (path.length > 1) overlays.push({ kind: 'line', key: 'path', path });
    mark('end', path.length > 1 ? path.at(-1) : undefined);
    mark('start', path[0]);
    if (content.playback) mark('playback', path[content.playbackIndex ?? 0]);
  } else {
    const isChosen = ({ id }: MapMarker) => String(id) === String(selectedMarkerId ?? '');
    for (const { at, group } of together(markers, zoom, isChosen)) {
      const [first] = group;
      const look = isChosen(first!) ? 'selected' : mode === 'employees' ? 'person' : 'place';
      // Pressing a shared marker again chooses the next one there.
      const inTurn = markers.filter((each) => group.includes(each));
      const { id } = inTurn[(inTurn.findIndex(isChosen) + 1) % inTurn.length]!;
      const names = group.flatMap(({ name }) => name || []);
      const name = names.length > 2 ? `${names.slice(0, 2).join('、')} 等${names.length}个` : names.join('、');
      overlays.push({ kind: 'marker', key: `${at.latitude},${at.longitude}`, at, look, name, id, count: group.length });
    }
  }
  mark('own', toMapPoint(content.currentLocation));
  return overlays;
}

/** How wide a label is, in letters of its font; those of Chinese are square. */
const widthOf = (name: string) => [...name].reduce((width, letter) => width + (letter > '\u2e80' ? 1 : 0.6), 0.8);

/**
 * Labels that would cover others stay away until somebody zooms in; their markers don't. The chosen marker has its label
 * in any case. `letter` is the size of the labels' letters.
 */
export function withRoom(overlays: Overlay[], zoom: number, letter: number): Overlay[] {
  const shown: { overlay: Overlay; x: number; y: number; half: number }[] = [];
  const isChosen = (overlay: Overlay) => overlay.kind === 'marker' && overlay.look === 'selected';
  for (const overlay of overlays.toSorted((a, b) => Number(isChosen(b)) - Number(isChosen(a)))) {
    if (overlay.kind !== 'marker' || !overlay.name) continue;
    const { x, y } = pixelsOf(overlay.at, zoom);
    const half = (widthOf(overlay.name) * letter) / 2;
    const covers = shown.some(
      (other) => Math.abs(other.x - x) < other.half + half && Math.abs(other.y - y) < 1.5 * letter,
    );
    if (!covers) shown.push({ overlay, x, y, half });
  }
  const named = new Set(shown.map(({ overlay }) => overlay));
  return overlays.map((overlay) =>
    overlay.kind === 'marker' && !named.has(overlay) ? { ...overlay, name: undefined } : overlay,
  );
}

/** Where to look when there is nothing to show. */
export const DEFAULT_CENTER: Point = { latitude: 39.9042, longitude: 116.4074 };

/** The part of the map that holds the content: all of the track or the markers, else the company, else the user. */
export function viewOf(content: MapContent, width: number, height: number): { center: Point; zoom: number } {
  const shown = points(content.mode === 'track' ? content.path : content.markers);
  const single = toMapPoint(content.companyLocation) ?? toMapPoint(content.currentLocation);
  const all = shown.length ? shown : single ? [single] : [];
  if (!all.length) return { center: DEFAULT_CENTER, zoom: 11 };
  const latitudes = all.map(({ latitude }) => latitude);
  const longitudes = all.map(({ longitude }) => longitude);
  const [south, north] = [Math.min(...latitudes), Math.max(...latitudes)];
  const [west, east] = [Math.min(...longitudes), Math.max(...longitudes)];
  const center = { latitude: (south + north) / 2, longitude: (west + east) / 2 };
  // A map of zoom 0 shows the whole earth on 256 pixels; each step doubles it. A margin keeps room for the labels.
  const fits = (degrees: number, pixels: number) => Math.log2((Math.max(1, pixels - 96) * 360) / (256 * degrees));
  const stretch = 1 / Math.cos((center.latitude * Math.PI) / 180);
  const zoom = Math.min(fits(east - west, width), fits((north - south) * stretch, height), 16);
  return { center, zoom: Math.max(3, Math.floor(zoom * 4) / 4) };
}
