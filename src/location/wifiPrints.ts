import { androidLocationModule } from '@/platform/position';
import { deviceSettings, setting } from '@/platform/store';
import type { LocationSample } from './bestFix';
import type { PositionFix } from './types';

/** Where a Wi-Fi network was once seen, in WGS-84: good for a first guess before the satellites answer. */
interface WifiPrint {
  lat: number;
  lng: number;
  accuracy: number;
  timestamp: number;
  lastSeen: number;
  count: number;
  provider: 'gps';
  coordSystem: 'WGS84';
  version: 2;
}

const ALL = 'wifi_loc:';
const print = (bssid: string) => setting<WifiPrint | null>(`${ALL}v2:${bssid}`, 'device', null);

const EVERY = 30_000;
const LIFETIME = 7 * 86_400_000;
let lastCollection = 0;

async function scan() {
  const networks = await androidLocationModule()
    ?.scanWifiNetworks?.()
    .catch(() => []);
  return Array.isArray(networks) ? networks.filter(Boolean) : [];
}

/** Learns the position of the networks around from a good satellite fix, at most twice a minute. */
export async function collectWifiFingerprint(sample: LocationSample) {
  const { latitude, longitude, accuracy, timestamp, provider, mocked, ageMsAtReceipt } = sample;
  if (provider !== 'gps' || mocked !== false || accuracy > 50 || ageMsAtReceipt > 5000) return;
  if (Date.now() - lastCollection < EVERY) return;
  lastCollection = Date.now();
  for (const { bssid } of await scan())
    if (bssid)
      print(bssid).set({
        lat: latitude,
        lng: longitude,
        accuracy,
        timestamp,
        lastSeen: Date.now(),
        count: 1,
        provider,
        coordSystem: 'WGS84',
        version: 2,
      });
}

/** Guesses the position from the known networks around, the stronger ones counting more; nothing when none is known. */
export async function getLocationByWifiFingerprint(): Promise<PositionFix | undefined> {
  const now = Date.now();
  const known = (await scan()).flatMap(({ bssid, level }) => {
    const seen = bssid ? print(bssid).get() : null;
    if (seen?.coordSystem !== 'WGS84' || seen.provider !== 'gps') return [];
    const { lat, lng, timestamp } = seen;
    if (![lat, lng, timestamp, level].every(Number.isFinite)) return [];
    if (timestamp > now || now - timestamp > LIFETIME) return [];
    return { lat, lng, timestamp, weight: 10 ** ((level! + 100) / 50) };
  });
  if (!known.length) return;
  const total = known.reduce((sum, { weight }) => sum + weight, 0);
  const mean = (name: 'lat' | 'lng') => known.reduce((sum, each) => sum + each[name] * each.weight, 0) / total;
  const place = { latitude: mean('lat'), longitude: mean('lng'), coordSystem: 'WGS84' as const };
  return {
    ...place,
    originalCoords: place,
    accuracy: null,
    estimated: true,
    provider: 'wifi_fingerprint',
    source: 'wifi_fingerprint',
    timestamp: Math.min(...known.map(({ timestamp }) => timestamp)),
    observedAt: now,
  };
}

/** What the phone has learnt, the networks seen last first; what can't be read is left out. */
export const wifiPrints = () =>
  deviceSettings(ALL)
    .flatMap((key) => {
      const seen = setting<WifiPrint | null>(key, 'device', null).get();
      return seen ? { ...seen, bssid: key.slice(ALL.length) } : [];
    })
    .sort((a, b) => b.lastSeen - a.lastSeen);

export const clearWifiPrints = () => {
  for (const key of deviceSettings(ALL)) setting(key, 'device', null).delete();
};
