import type { Point } from '../coordinates';

const read = (value: unknown) =>
  value === undefined || value === null || value === '' ? Number.NaN : Number(value as string);

/**
 * The place of a record, however it writes one: `latitude` and `longitude`, `lat` and `lng`, or both in the one text of
 * a GPS device ("31.29,120.58"). Nothing where there is none; a device without a fix sends zeros.
 */
export function toMapPoint(record: unknown): Point | undefined {
  if (!record || typeof record !== 'object') return undefined;
  const fields = record as Record<string, unknown>;
  const [lat, lng] = typeof fields.latANDLng === 'string' ? fields.latANDLng.split(/[,，\s]+/) : [];
  const latitude = read(fields.latitude ?? fields.lat ?? lat);
  const longitude = read(fields.longitude ?? fields.lng ?? lng);
  if (!(Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180) || (latitude === 0 && longitude === 0))
    return undefined;
  return { latitude, longitude };
}

/** The way through a list of records, in their order. */
export const toMapPath = (records: readonly unknown[] | null | undefined): Point[] =>
  (Array.isArray(records) ? records : []).flatMap((record) => toMapPoint(record) ?? []);
