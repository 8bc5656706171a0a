import { setting } from '@/platform/store';

/** Which of the device's sources give positions: both at once, the system's own, or the location kit. */
export const LocationModes = ['auto', 'geolocation', 'hms'] as const;
export type LocationMode = (typeof LocationModes)[number];
export type LocationSource = 'system' | 'hms';

export const LOCATION_MODE_LABELS: Record<LocationMode, string> = {
  auto: '自动选择',
  geolocation: '系统定位',
  hms: 'HMS定位',
};

export const normalizeLocationMode = (mode: unknown): LocationMode =>
  LocationModes.find((known) => known === mode) ?? 'auto';

const sources: Record<LocationMode, readonly LocationSource[]> = {
  auto: ['system', 'hms'],
  geolocation: ['system'],
  hms: ['hms'],
};
export const locationModeSources = (mode: LocationMode) => sources[mode];

/** The mode that the user chose for this phone. */
export const chosenMode = setting<LocationMode>('locationMode', 'device', 'auto');
