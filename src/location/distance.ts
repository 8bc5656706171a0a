/*
 * Applies the haversine formula on a sphere, so that two points can be held against a limit.
 */
import type { Point } from './coordinates';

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

/**
 * The limit itself still counts, so a point is in range of itself even at 0.
 */
export const isWithinRange = (from: Point, to: Point, kilometres = 1) => calculateDistance(from, to) <= kilometres;
