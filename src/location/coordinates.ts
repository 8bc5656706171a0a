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
