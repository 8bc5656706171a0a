/*
 * Checks the pure half of the map, without a browser map or the SDK: reading places from records,
 * turning content into overlays, choosing the view and giving labels room. Content goes in as
 * plain objects, and the tests compare the overlays that come out, including their order.
 * Distances are chosen in degrees so that markers meet or part at the zoom levels named.
 */
import { expect, it } from 'vitest';
import { toMapPath, toMapPoint } from './MapPathUtils';
import { type MapContent, overlaysOf, viewOf, withRoom } from './overlays';

// The refused ones are an empty text, which must not count as 0, a word, a latitude beyond 90, the
// pair of zeros and no record at all.
it.each([
  [{ latitude: 31, longitude: 120 }, true],
  [{ lat: '31', lng: '120' }, true],
  [{ latANDLng: '31,120' }, true],
  [{ latitude: '', longitude: 120 }, false],
  [{ latitude: 'north', longitude: 120 }, false],
  [{ latitude: 91, longitude: 120 }, false],
  [{ lat: 0, lng: 0 }, false],
  [null, false],
])('finds the place in %j: %s', (record, found) => {
  expect(toMapPoint(record)).toEqual(found ? { latitude: 31, longitude: 120 } : undefined);
});

/**
 * The middle record has no latitude and drops out, so `path[1]` below is the point at 31.01.
 */
const path = toMapPath([
  { lat: 31, lng: 120 },
  { lat: null, lng: 120 },
  { lat: 31.01, lng: 120.01 },
]);
const looks = (content: MapContent) =>
  overlaysOf(content).map((overlay) => (overlay.kind === 'marker' ? overlay.look : overlay.kind));

it('draws a track with its ends, and the marker that walks along it', () => {
  // The start comes after the end in the list.
  expect(looks({ mode: 'track', path })).toEqual(['line', 'end', 'start']);
  // `at(-1)` works because only the user's own position would follow the playback marker, and none
  // is given.
  const playing = overlaysOf({ mode: 'track', path, playback: true, playbackIndex: 1 });
  expect(playing.at(-1)).toMatchObject({ look: 'playback', at: path[1] });
  expect(looks({ mode: 'track', path: [], companyLocation: path[0], radius: 1 })).toEqual(['circle', 'company']);
});

it('marks the places that have a position, and the chosen one by the text of its id', () => {
  const markers = [
    { id: 7, name: '<b>甲</b>', latitude: '31', longitude: '120' },
    { id: 8, name: '乙', latitude: 31.1, longitude: 120 },
    { id: 9, name: '丙', latitude: null, longitude: null },
  ];
  // The id is a number in the marker and a text in the selection. The third marker has no position
  // and leaves no overlay.
  const overlays = overlaysOf({ mode: 'cluster', markers, selectedMarkerId: '7' });
  expect(overlays).toMatchObject([
    { look: 'selected', name: '<b>甲</b>', id: 7 },
    { look: 'place', id: 8 },
  ]);
});

it('lets several at one door share a marker, which goes through them', () => {
  const markers = [1, 2, 3].map((id) => ({ id, name: `${id}号`, latitude: 31, longitude: 120 }));
  const pressed = (selectedMarkerId?: number) => overlaysOf({ mode: 'cluster', markers, selectedMarkerId });
  expect(pressed()).toMatchObject([{ name: '1号、2号 等3个', id: 1 }]);
  // With nothing chosen a press means the first marker. Otherwise it means the next: 1 leads to 2,
  // 2 to 3, and 3 wraps round to 1.
  expect([1, 2, 3].map((id) => pressed(id)[0])).toMatchObject([{ id: 2 }, { id: 3 }, { id: 1 }]);
});

it('never hides somebody behind the marker of another: from afar they share one, which names the chosen one first', () => {
  // Steps of 0.0005 degrees are about 2.9 pixels at zoom 13, well under the 40 that make markers
  // share, and about 46.6 at zoom 17, where each stands alone.
  const markers = ['甲', '乙', '丙'].map((name, id) => ({ id, name, latitude: 31, longitude: 120 + id / 2000 }));
  const names = (zoom: number, selectedMarkerId?: number) =>
    overlaysOf({ mode: 'cluster', markers, selectedMarkerId }, zoom).map((each) => each.kind === 'marker' && each.name);
  expect([names(13), names(13, 2), names(17)]).toEqual([['甲、乙 等3个'], ['丙、甲 等3个'], ['甲', '乙', '丙']]);
});

it('keeps markers as far apart as they are wide, and says how many share one', () => {
  const markers = Array.from({ length: 30 }, (_, id) => ({
    id,
    name: '',
    latitude: 31 + (id % 6) / 3000,
    longitude: 120 + id / 9000,
  }));
  const shown = overlaysOf({ mode: 'cluster', markers, selectedMarkerId: 17 }, 15).filter(
    (each) => each.kind === 'marker',
  );
  // The chosen marker is grouped first, so the shared marker stands exactly at its place.
  expect(shown[0]).toMatchObject({ look: 'selected', at: markers[17] && toMapPoint(markers[17]) });
  // The counts add up to all 30, so grouping loses nobody.
  expect(shown.reduce((sum, { count = 0 }) => sum + count, 0)).toBe(30);
  // 40 pixels at zoom 15 as degrees of longitude, about 0.0017. At latitude 31 the same 40 pixels
  // are only about 0.86 times as many degrees of latitude, hence the smaller factor of 0.8 below.
  const degrees = (40 * 360) / (256 * 2 ** 15);
  const near = shown.filter(({ at }) =>
    shown.some(
      (other) =>
        other.at !== at &&
        Math.abs(other.at.longitude - at.longitude) < degrees * 0.99 &&
        Math.abs(other.at.latitude - at.latitude) < degrees * 0.8,
    ),
  );
  expect(near).toEqual([]);
});

it('looks at the whole track; without anything to show, at the capital', () => {
  const near = viewOf({ mode: 'track', path }, 390, 400);
  // The margin of 96 pixels leaves 104 of 200, which brings the zoom from 15 down to 13.5.
  const small = viewOf({ mode: 'track', path }, 200, 200);
  expect(near.center.latitude).toBeCloseTo(31.005);
  expect(small.zoom).toBeLessThan(near.zoom);
  expect(viewOf({ mode: 'cluster' }, 390, 400).center).toEqual({ latitude: 39.9042, longitude: 116.4074 });
});

it('keeps labels apart: those that would cover others wait until one is near enough, never the chosen one', () => {
  const markers = [1, 2, 3].map((id) => ({ id, name: `${id}号`, latitude: 31, longitude: 120 + id / 1000 }));
  // `overlaysOf` gets no zoom and keeps the three markers apart; only `withRoom` sees the zoom.
  // Each label is 2.4 letters of 13 pixels wide, about 31. Neighbours are 2.9 pixels apart at zoom
  // 12 and 93 at zoom 17.
  const names = (zoom: number) =>
    withRoom(overlaysOf({ mode: 'employees', markers, selectedMarkerId: 2 }), zoom, 13).flatMap((overlay) =>
      overlay.kind === 'marker' ? (overlay.name ?? '') : [],
    );
  expect([names(12), names(17)]).toEqual([
    ['2号', '', ''],
    ['2号', '1号', '3号'],
  ]);
});
