/*
 * Tests sources of positions separately and shows the outcome through one shared diagnostics
 * record. The ordinary and the HMS test go through runLocation, which times the positions as they
 * arrive; the system cache goes through runTask, whose result lands in record.data and is listed
 * at the bottom. As the engine is shared, starting one test cancels another that still runs.
 */
import { useRef } from 'react';
import { Card } from '@/components/Card';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { createHmsLocationProvider, hmsLocationKit } from '@/platform/hmsLocation';
import { type AndroidLocationModule, androidLocationModule } from '@/platform/position';
import { createAndroidLocationService, normalizeAndroidPosition } from '../bestFix';
import { getCurrentLocation } from '../LocationUtils';
import type { PositionFix } from '../types';
import { DiagnosticView, useDiagnostics } from './DiagnosticView';
import { formatDiagnosticPosition, type LocationRequest } from './diagnostics';

/**
 * The engine reads two of these options itself: 15 seconds is its own time limit, and 50 is the
 * accuracy at which it notes the target as reached.
 */
const STRICT = {
  timeout: 15_000,
  skipCache: true,
  maximumAge: 0,
  enableHighAccuracy: true,
  accuracyThreshold: 50,
  accuracyWaitTime: 5000,
  skipWifiFingerprint: true,
};

/**
 * Fits getCurrentLocation to the three arguments of a LocationRequest by fixing the fourth to
 * WGS84. What it returns becomes the engine's means of cancelling.
 */
const ordinaryRequest: LocationRequest = (options, onSuccess, onError) =>
  getCurrentLocation(options, onSuccess, onError, 'WGS84');

/** An operation of the native shell's positioning, which an older shell may lack. */
function native<Name extends keyof AndroidLocationModule>(name: Name): AndroidLocationModule[Name] {
  const module = androidLocationModule();
  // A missing module and a missing operation end in the same error below; thrown inside
  // readSystemCache, it rejects the task and shows up as a failed test.
  const operation = module?.[name];
  if (!operation) throw new Error('当前安装包缺少此接口，请重新编译安装Android包');
  // A method taken off its object loses its this, hence the bind.
  return operation.bind(module) as AndroidLocationModule[Name];
}

/** The positions that the system remembers, as they stand. */
async function readSystemCache() {
  const positions = (await native('getLastKnownLocations')()) ?? [];
  // Read once, so that the whole list is normalized against the same moment.
  const now = Date.now();
  // Returning an empty list drops a raw position that cannot be normalized, while the others keep
  // their order.
  return positions.flatMap((raw) => {
    const sample = normalizeAndroidPosition(raw, 'system_cache', now);
    return sample ? { ...sample, ageMs: sample.ageMsAtReceipt, quality: 'preview', cached: true } : [];
  });
}

/**
 * For example, null gives a dash, 850 gives 850ms, 1000 gives 1.00s and 1234 gives 1.23s.
 */
const duration = (ms: number | null) => (ms === null ? '—' : ms < 1000 ? `${ms}ms` : `${(ms / 1000).toFixed(2)}s`);

interface TestProps {
  title: string;
  description: string;
  disabled?: boolean;
  onPress: () => void;
}
const Test = ({ title, description, disabled, onPress }: TestProps) => (
  <div className="flex flex-wrap items-center gap-3 py-2">
    <p className="type-13 min-w-0 flex-1 basis-[12em] text-soft">{description}</p>
    <NorBtn text={title} look="plain" btnDisabled={disabled} onPress={onPress} />
  </div>
);

/** Tests each source of positions by itself. */
export default function LocationDemo() {
  const { record, diagnostics } = useDiagnostics(ordinaryRequest);
  const kit = hmsLocationKit();
  // Survives redraws, so that later HMS tests reuse the service that the first one made.
  const hmsOnly = useRef<ReturnType<typeof createAndroidLocationService>>(undefined);

  const runHms = () => {
    if (!kit) return;
    // The third argument replaces the engine's usual request for this test alone.
    diagnostics.runLocation('HMS单独诊断', STRICT, (options, onSuccess, onError) => {
      hmsOnly.current ??= createAndroidLocationService({
        hms: createHmsLocationProvider(kit),
        // Hands latitude and longitude on as they are, without a conversion.
        transform: ({ latitude, longitude }) => ({ latitude, longitude }),
      });
      // Cache and mode come after the spread and so win over the given options, while the progress
      // callbacks that the engine put into them still get through.
      return hmsOnly.current.request({ ...options, skipCache: true, locationMode: 'hms' }, onSuccess, onError, 'WGS84');
    });
  };

  return (
    <Page>
      <Card title="测试">
        <div className="divide-y divide-line">
          <Test
            title="常规定位"
            description="与打卡相同的定位，显示设备的原始坐标。"
            onPress={() => diagnostics.runLocation('常规定位', STRICT)}
          />
          <Test
            title="HMS定位"
            description={kit ? '只使用HMS定位服务。' : '这台设备上没有HMS定位。'}
            disabled={!kit}
            onPress={runHms}
          />
          <Test
            title="系统缓存"
            description={androidLocationModule() ? '系统最近记住的位置。' : '浏览器不提供系统记住的位置。'}
            disabled={!androidLocationModule()}
            onPress={() => diagnostics.runTask('系统缓存', readSystemCache)}
          />
          {record.status === 'running' && (
            <Test title="取消" description="结束正在进行的测试。" onPress={() => diagnostics.cancel()} />
          )}
        </div>
      </Card>
      <DiagnosticView record={record} duration={duration} onClearLogs={diagnostics.clearLogs} />
      {Array.isArray(record.data) && (
        <Card title={`系统缓存 ${record.data.length} 个位置`}>
          {(record.data as PositionFix[]).map((position, index) => (
            <p key={index} className="type-13 py-2 whitespace-pre-wrap text-soft">
              {formatDiagnosticPosition(position)}
            </p>
          ))}
        </Card>
      )}
    </Page>
  );
}
