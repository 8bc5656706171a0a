/*
 * Plays two services over the same sample town. The map service answers with its own codes and
 * bare data, and also delivers the script that draws the map; the location service asks for a
 * bearer token and takes its points as text. Both measure routes with drive, so a distance is the
 * same whichever is asked.
 */
import { readFileSync } from 'node:fs';
import { backEnd, bearer, type Call, refuse } from '../base/sandbox';
import { findSites, lengthOf, type Point, places, pointOf, sitesAt, townMap, wayBetween } from './town';

/** The map service for the sample town: addresses, places, routes, and the script that draws the map. */
const plain = { wrap: (data: unknown) => data, refusal: (returnDesc: string) => ({ returnCode: '1', returnDesc }) };
const map = backEnd('map', plain).open;

/**
 * The envelope that the place searches share; it holds at most 20 sites, and an empty list still
 * counts as OK.
 */
const found = (sites: object[]) => ({ returnCode: '0', returnDesc: 'OK', sites: sites.slice(0, 20) });

map.post('/mapApi/v1/siteService/geocode', 'address language', ({ args }) => {
  const words = String(args.address);
  // Matches in both directions: a long address that contains a place's name finds it, and so does
  // a fragment of a place's full address.
  return found(findSites().filter(({ name, formatAddress }) => words.includes(name) || formatAddress?.includes(words)));
});
map.post('/mapApi/v1/siteService/reverseGeocode', 'location language', ({ args }) => found(sitesAt(args.location)));
map.post('/mapApi/v1/siteService/nearbySearch', 'location radius pageIndex pageSize', ({ args }) =>
  found(findSites(args.query, args.location, args.radius)),
);
map.post('/mapApi/v1/siteService/searchByText', 'query countryCode pageIndex pageSize', ({ args }) =>
  found(findSites(args.query, args.location)),
);

/** Metres and seconds, at the pace of a town. */
const drive = (from: Point, to: Point) => {
  const distance = Math.round(lengthOf(wayBetween(from, to)));
  // Seven metres a second, about 25 km/h: 1400 metres take 200 seconds.
  return { distance, duration: Math.round(distance / 7) };
};

map.post('/mapApi/v1/routeService/driving', 'origin destination', ({ args }) => ({
  returnCode: '0',
  returnDesc: 'OK',
  routes: [{ paths: [drive(args.origin, args.destination)] }],
}));

/** The callback's name goes into the script: it must be one. */
const callbackName = ({ args }: Call) =>
  /^\w+$/.test(args.callback) ? (args.callback as string) : refuse('invalid callback', 400);

map.get('/mapjs/v1/api/js', 'callback', (call) => {
  const library = readFileSync(new URL('./mapScript.js', import.meta.url), 'utf8');
  // The order matters: the library has to define HWMapJsSDK before the town is hung on it, and the
  // callback runs last, when the page may start to use both.
  const script = `${library}\nHWMapJsSDK.town = ${JSON.stringify(townMap)};\n${callbackName(call)}();`;
  return new Response(script, { headers: { 'content-type': 'text/javascript; charset=utf-8' } });
});

/** The back end's own location service. */
const lbs = backEnd('lbs', {
  token: bearer,
});

/**
 * Expects latitude before longitude, separated by a comma. A missing or non-numeric half is
 * refused, so no NaN reaches the distances.
 */
const readPoint = (text: string): Point => {
  const [lat, lng] = text.split(',').map(Number);
  return Number.isFinite(lat) && Number.isFinite(lng) ? { lat: lat!, lng: lng! } : refuse('坐标格式不正确');
};

lbs.get('/api/LbsV2/GetLocationName', 'location', ({ args }) => {
  const point = readPoint(args.location);
  const [site] = sitesAt(point);
  if (!site) return { status: 1, message: '没有找到地址' };
  // The landmark is the place nearest in a straight line, not by road. toSorted works on a copy,
  // since the order of the shared places decides elsewhere which one is the works.
  const [landmark] = places.toSorted((a, b) => lengthOf([pointOf(a), point]) - lengthOf([pointOf(b), point]));
  return {
    status: 0,
    result: {
      address: site.formatAddress,
      address_component: { nation: '中国', province: '江苏省', city: '苏州市', district: '望星区' },
      address_reference: { landmark_l2: { title: landmark?.name } },
      formatted_addresses: { recommend: landmark?.name, rough: landmark?.name },
    },
  };
});
lbs.get('/api/LbsV2/GetDriving', 'from to', ({ args }) => {
  const { distance, duration } = drive(readPoint(args.from), readPoint(args.to));
  // This service gives minutes where drive gives seconds, rounded up: 200 seconds become 4.
  return { status: 0, message: 'OK', result: { routes: [{ distance, duration: Math.ceil(duration / 60) }] } };
});
lbs.get('/api/LbsV2/GetLbsKey', '', () => 'sandbox');
