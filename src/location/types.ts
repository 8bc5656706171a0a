import type { CoordSystem, Point } from './coordinates';

/** Where the device is, as every feature gets it; most need only latitude and longitude. */
export interface PositionFix extends Point {
  /** The system of latitude and longitude. */
  coordSystem: CoordSystem;
  /** The fix as the device measured it. */
  originalCoords: Point & { coordSystem?: CoordSystem };
  /** Radius in metres; the early preview has none. */
  accuracy: number | null;
  /** When the fix was made, in milliseconds since 1970. */
  timestamp: number;
  receivedAt?: number;
  /** How old the fix was when it was delivered, in milliseconds. */
  ageMs?: number;
  /** The device's own name for where it comes from, such as "gps". */
  provider?: string;
  source: string;
  cached?: boolean;
  cachedSource?: string;
  /** Whether the device says that the position is faked; null when it can't tell. */
  mocked?: boolean | null;
  quality?: 'accurate' | 'best_available' | 'refining' | 'preview';
  locationMode?: 'auto' | 'geolocation' | 'hms';
  estimated?: boolean;
  observedAt?: number;
  altitude?: number | null;
  altitudeAccuracy?: number | null;
  heading?: number | null;
  speed?: number | null;
}

/** Why there is no position. The code 1 (also as a text) means that the permission is missing. */
export interface LocationError {
  code: number | string;
  message: string;
  nativeCode?: number | string;
  /** What each source reported. */
  providerErrors?: Record<string, { code?: number | string; message?: string; nativeCode?: number | string }>;
}

export const isPermissionError = (error: unknown) => String((error as LocationError | undefined)?.code) === '1';

/** A place in words. */
export interface AddressRecord {
  /** The text to show. */
  address: string;
  standard_address: string;
  /** The name of the place or building, or nothing. */
  title: string;
  country: string;
  province: string;
  city: string;
  district: string;
  /** Why there is no address; the texts above then say so, or are empty. */
  addressError?: unknown;
}

export interface LocationOptions {
  /** Shows "努力定位中..." until the request ends. */
  showLoadingTag?: boolean;
  locationMode?: 'auto' | 'geolocation' | 'hms';
  /** Milliseconds until the request gives up: 15000, at most 60000. */
  timeout?: number;
  /** The oldest fix that will do, in milliseconds; 0 takes only one made after the request began. */
  maximumAge?: number;
  /** Uses no remembered position. */
  skipCache?: boolean;
  /** Waits for 50 m instead of 150 m. */
  enableHighAccuracy?: boolean;
  /** Metres that end the request at once. */
  accuracyThreshold?: number;
  /** How long to wait for a better fix once there is one, in milliseconds: 5000. */
  accuracyWaitTime?: number;
  /** Never settles for less than the wanted accuracy. */
  requireAccuracy?: boolean;
  skipWifiFingerprint?: boolean;
  /** Better positions on the way, and an early estimate. */
  onLocationProgress?: (fix: PositionFix) => void;
  onProviderStatus?: (status: ProviderStatus) => void;

  /** In the iPhone's shell: keeps asking until a position is accurate enough (150 m), for 5000 ms. */
  iosBestEffort?: boolean;
  iosAccuracyThreshold?: number;
  iosAccuracyWaitTime?: number;
  iosMaximumLocationAge?: number;
  onIOSLocationProgress?: (better: { accuracy: number; timestamp: number }) => void;
}

/** A step of a provider of positions, or what became of one of its positions. */
export interface ProviderStatus {
  source: string;
  stage: string;
  outcome?: 'accepted' | 'accuracy_pending' | 'stale' | 'invalid';
  error?: LocationError;
  /** The step happened before this request joined. */
  shared?: boolean;
  elapsedMs?: number;
  provider?: string;
  accuracy?: number | null;
  ageMs?: number;
}
