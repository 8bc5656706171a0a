/*
 * Turns map content into overlays of the SDK and changes only those that differ. `show` stores the
 * content, moves the view if the content asks for another one, and calls `update`, which also runs
 * at each change of zoom because grouping and labels depend on it. `update` gets its list from
 * `overlaysOf` and `withRoom` and compares it by key with `shown`, the record of what is on the
 * map. Presses go the other way, through the two callbacks.
 */
import type { Point } from '../coordinates';
import { type MapContent, type Overlay, overlaysOf, viewOf, withRoom } from './overlays';
import type { MapSdk, SdkOverlay } from './sdk';

const toLatLng = ({ latitude, longitude }: Point) => ({ lat: latitude, lng: longitude });
/**
 * Read from the page at the time of drawing: an SVG in a data URL can't see the page's CSS
 * variables, so it needs the values themselves.
 */
const colour = (token: string) => getComputedStyle(document.documentElement).getPropertyValue(`--color-${token}`);

/**
 * Shapes are drawn on a 24 by 24 grid and scaled to `size`. The encoding matters: a bare # in a
 * colour would end the data URL's content and start a fragment.
 */
const picture = (size: number, inside: string) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 24 24">${inside}</svg>`)}`;

const dot = (token: string, word = '') =>
  `<circle cx="12" cy="12" r="10" fill="${colour(token)}" stroke="${colour('white')}" stroke-width="3"/>` +
  `<text x="12" y="15.5" text-anchor="middle" font-size="10" font-family="sans-serif" font-weight="600" fill="${colour('white')}">${word}</text>`;
/** One that several share says how many they are. */
const pin = (token: string, count = 1) =>
  `<path d="M12 23s8-7.2 8-13.2A8 8 0 0 0 4 9.8C4 15.8 12 23 12 23z" fill="${colour(token)}" stroke="${colour('white')}" stroke-width="1.6"/>` +
  (count > 1
    ? `<text x="12" y="13" text-anchor="middle" font-size="9" font-family="sans-serif" font-weight="600" fill="${colour(token === 'action' ? 'on-action' : 'white')}">${count}</text>`
    : `<circle cx="12" cy="10" r="3" fill="${colour('white')}"/>`);

/** How each kind of marker looks: its picture, and whether it stands on its point or lies around it. */
const looks = {
  // Functions rather than finished pictures, so that colours are read when a marker is drawn and a
  // shared pin can carry its count.
  own: () => ({ url: picture(22, dot('select')), upright: false }),
  company: () => ({ url: picture(34, pin('ink')), upright: true }),
  start: () => ({ url: picture(24, dot('good', '起')), upright: false }),
  end: () => ({ url: picture(24, dot('alert', '终')), upright: false }),
  playback: () => ({ url: picture(26, dot('action')), upright: false }),
  place: (count?: number) => ({ url: picture(34, pin('link', count)), upright: true }),
  person: (count?: number) => ({ url: picture(34, pin('link', count)), upright: true }),
  selected: (count?: number) => ({ url: picture(44, pin('action', count)), upright: true }),
};
/**
 * A label adds 1 to these, so a named place (4) lies above an unnamed one (3), and a named
 * selected marker reaches 5.
 */
const layers = { own: 2, company: 1, start: 2, end: 2, playback: 5, place: 3, person: 3, selected: 4 };

/** The size of the labels' letters: it grows half as fast as the text. */
const labelSize = () => {
  // A missing variable reads as an empty text, which becomes 0 and then 1. A scale of 1 gives 13
  // pixels, a scale of 2 gives 19.5.
  const scale = Number(getComputedStyle(document.documentElement).getPropertyValue('--font-scale')) || 1;
  return 13 * (0.5 + 0.5 * scale);
};

/** Keeps a map of the service's script as the content says. */
export function drawMap(
  element: HTMLElement,
  sdk: MapSdk,
  onMarkerPress: (id: number | string) => void,
  onMapPress: (point: Point) => void,
) {
  // The view for no content, which doesn't depend on the size; the first `show` compares its own
  // with this one.
  let frame = viewOf({ mode: 'track' }, 0, 0);
  const map = new sdk.HWMap(element, { center: toLatLng(frame.center), zoom: frame.zoom, language: 'zh-CN' });
  // By overlay key: the SDK's object, and the overlay as JSON to tell whether it has changed.
  const shown = new Map<string, { text: string; drawn: SdkOverlay }>();
  map.on('click', ({ coordinate }) => {
    const { lat, lng } = sdk.HWMapUtils.epsgToLatLng(coordinate);
    onMapPress({ latitude: lat, longitude: lng });
  });

  const draw = (overlay: Overlay): SdkOverlay => {
    if (overlay.kind === 'line')
      return new sdk.HWPolyline({
        map,
        path: overlay.path.map(toLatLng),
        strokeColor: colour('select'),
        strokeWeight: 5,
      });
    if (overlay.kind === 'circle')
      return new sdk.HWCircle({
        map,
        center: toLatLng(overlay.at),
        radius: overlay.radius,
        fillColor: colour('select'),
        fillOpacity: 0.12,
        strokeColor: colour('select'),
        strokeWeight: 1,
      });
    const { look, name, id, count } = overlay;
    const { url, upright } = looks[look](count);
    const marker = new sdk.HWMarker({
      map,
      position: toLatLng(overlay.at),
      // A marker whose label has no room doesn't cover one that is named.
      zIndex: layers[look] + (name ? 1 : 0),
      icon: { url, anchor: [0.5, upright ? 1 : 0.5], anchorUnit: 'fraction' },
      ...(name && { label: { text: name, color: colour('ink'), fontSize: `${labelSize()}px` } }),
    });
    // Only markers made from `markers` carry an id; the company, the ends of a track and the
    // user's own position don't react to a press.
    if (id !== undefined) marker.addListener('click', () => onMarkerPress(id));
    return marker;
  };

  let content: MapContent = { mode: 'track' };
  /** Draws what has changed. */
  const update = () => {
    const zoom = map.getZoom();
    const overlays = overlaysOf(content, zoom);
    const keys = new Set(overlays.map(({ key }) => key));
    // What is no longer in the content goes first. Deleting the current entry while walking
    // through a Map is allowed.
    for (const [key, { drawn }] of shown)
      if (!keys.has(key)) {
        drawn.setMap(null);
        shown.delete(key);
      }
    for (const overlay of withRoom(overlays, zoom, labelSize())) {
      // JSON leaves out an undefined name, so a marker that loses or regains its label gets
      // another text and is drawn anew.
      const text = JSON.stringify(overlay);
      const before = shown.get(overlay.key);
      if (before?.text === text) continue;
      before?.drawn.setMap(null);
      shown.set(overlay.key, { text, drawn: draw(overlay) });
    }
  };
  map.onZoomChanged(update);

  return {
    /** The view follows only another track or other markers, so that the user may look around. */
    show(next: MapContent) {
      // Set before the zoom, since a change of zoom can run `update`, which reads it.
      content = next;
      const before = frame;
      frame = viewOf(content, element.clientWidth, element.clientHeight);
      // Compared with the last computed view, not with where the map is now: after the user has
      // moved the map, the same content doesn't pull it back.
      if (frame.zoom !== before.zoom) map.setZoom(frame.zoom);
      if (JSON.stringify(frame.center) !== JSON.stringify(before.center)) map.setCenter(toLatLng(frame.center));
      update();
    },
    // Leaves `frame` alone, so the next `show` with the same content keeps this centre.
    center: (point: Point) => map.setCenter(toLatLng(point)),
  };
}
