import gcoord from 'gcoord';

/** A place on the earth, in degrees. */
export interface Point {
  latitude: number;
  longitude: number;
}

/** What the device measures, and what maps and the back ends of this country use. */
export type CoordSystem = 'WGS84' | 'GCJ02';
const systems = { WGS84: gcoord.WGS84, GCJ02: gcoord.GCJ02 };

/** The same place in another coordinate system. Outside the country both systems are the same. */
export function convert({ latitude, longitude }: Point, from: CoordSystem, to: CoordSystem): Point {
  if (from === to) return { latitude, longitude };
  const [lng, lat] = gcoord.transform([longitude, latitude], systems[from], systems[to]);
  return { latitude: lat!, longitude: lng! };
}

const EARTH_RADIUS = 6371;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** The great-circle distance in kilometres; both points in the same coordinate system. */
export function calculateDistance(from: Point, to: Point): number {
  const a =
    Math.sin(radians(to.latitude - from.latitude) / 2) ** 2 +
    Math.cos(radians(from.latitude)) *
      Math.cos(radians(to.latitude)) *
      Math.sin(radians(to.longitude - from.longitude) / 2) ** 2;
  return EARTH_RADIUS * 2 * Math.atan2(Math.sqrt(a), Math.sqrt(1 - a));
}

export const isWithinRange = (from: Point, to: Point, kilometres = 1) => calculateDistance(from, to) <= kilometres;
