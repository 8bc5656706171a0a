import { KQApiService } from '@/api/KQApiService';
import type { KQConstants } from '@/api/KQConstants';
import { quiet } from '@/api/Request';
import { inTime, platform, platformVersion, shellModule } from '@/platform/shell';
import type { Point } from './coordinates';

type Source = (typeof KQConstants.uploadPositionSourceType)[1 | 2 | 3 | 4];
/** Whether the device fakes its position; "unknown_" and the reason where it can't tell. */
type Verdict = boolean | `unknown_${string}`;

interface MockLocationDetector {
  isMockingLocation(): Promise<{ isLocationMocked: boolean }>;
}

/** iOS has a detector since this version; before, a height of exactly 0 is the only sign. */
const IOS_DETECTS = 15;

async function verdict({ altitude }: Point & { altitude?: number | null }): Promise<Verdict> {
  if (platform() === 'ios' && Number.parseInt(platformVersion(), 10) < IOS_DETECTS) return altitude === 0;
  const detector = shellModule<MockLocationDetector>('MockLocationDetector');
  if (!detector) return 'unknown_NoDetector';
  try {
    return (await inTime(detector.isMockingLocation())).isLocationMocked;
  } catch (error) {
    const code = String((error as { code?: unknown } | null)?.code);
    // The device has no position yet: nothing speaks against it.
    return code === 'CantDetermine' ? false : `unknown_${code}`;
  }
}

const textFields =
  'heading adCode city longitude latitude province cityCode speed poiName street address errorCode streetNumber accuracy';
const androidFields = 'locationType gpsAccuracy trustedLevel';

/** The report as the attendance server reads it: each field as a text, also where the position lacks it. */
export function locationReport(position: Point, abnormal: Verdict, sourceType: Source, deviceSystem = platform()) {
  const fields = position as Point & { altitude?: number | null; locationType?: number } & Record<string, unknown>;
  const texts = (names: string) => Object.fromEntries(names.split(' ').map((name) => [name, String(fields[name])]));
  const atSeaLevel = fields.altitude === 0;
  return {
    ...texts(textFields),
    altitude: fields.altitude ?? undefined,
    sourceType,
    abnormal,
    deviceSystem,
    ...(deviceSystem === 'android' && texts(androidFields)),
    ...(deviceSystem === 'android' &&
      atSeaLevel &&
      fields.locationType === 1 && { memo: '虚拟定位：android设备，gps定位，海拔为0' }),
    ...(deviceSystem === 'ios' && atSeaLevel && { memo: ' 虚拟定位：iOS设备海拔为0' }),
  };
}

/**
 * Tells the attendance server from where somebody punches, and whether the device fakes it. It runs beside the punch:
 * it returns at once, shows nothing, and its failure changes nothing.
 */
export function handleIsMockingLocation(position: Point, sourceType: Source) {
  void verdict(position)
    .then((abnormal) =>
      KQApiService.AddLocationAssistanceInfo(locationReport(position, abnormal, sourceType), {
        ...quiet,
        harmless: true,
      }),
    )
    .catch((error: unknown) => console.warn('the position was not reported', error));
}
