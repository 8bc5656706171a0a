import { event } from './bus';

/** A place on the earth, in degrees; GCJ-02 wherever features exchange one. */
interface Point {
  latitude: number;
  longitude: number;
}

/** A tracked position has come. */
export const LOCATION_CHANGED = event<Point>('LOCATION_CHANGED');
/** Tracking was refused the permission, or the device reports an error; tracking goes on after the latter. */
export const LOCATION_ERROR = event<Error>('LOCATION_ERROR');
/** Positions come again after an error. */
export const LOCATION_FOUND_AGAIN = event('LOCATION_FOUND_AGAIN');
/** The user has switched continuous positioning on or off. */
export const LOCATION_SERVICE_CHANGE = event<boolean>('LOCATION_SERVICE_CHANGE');
/** The device's position is being watched, or no longer. */
export const LOCATION_TRACKING_CHANGE = event<boolean>('LOCATION_TRACKING_CHANGE');
