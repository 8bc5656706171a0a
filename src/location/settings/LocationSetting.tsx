/*
 * Lets somebody choose how positions are found, try that choice, and view or clear the recorded
 * Wi-Fi fingerprints. The chosen mode is kept in chosenMode and mirrored in state for drawing; a
 * test passes the mirrored mode in its options and reports through the diagnostics view. The
 * fingerprints in state are a snapshot, read when the screen opens and again whenever the list is
 * shown or folded.
 */
import { useState } from 'react';
import { Card } from '@/components/Card';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { Page } from '@/components/Page';
import { hmsLocationKit } from '@/platform/hmsLocation';
import { androidLocationModule } from '@/platform/position';
import { platform } from '@/platform/shell';
import { DateUtils } from '@/utils/DateUtils';
import { chosenMode, LOCATION_MODE_LABELS, type LocationMode, LocationModes } from '../locationModes';
import { clearWifiPrints, wifiPrints } from '../wifiPrints';
import { DiagnosticView, useDiagnostics } from './DiagnosticView';
import { requestWithPermission } from './requestWithPermission';

/**
 * Keyed by the mode union, so a mode added to the type does not compile without a description.
 */
const descriptions: Record<LocationMode, string> = {
  auto: '系统与HMS同时尝试，先取得符合要求的位置就完成。',
  geolocation: '只使用系统定位，不启动HMS。',
  hms: '只使用HMS，不限制手机品牌；不可用时显示错误。',
};

/** How this phone finds its position, a test of it, and the Wi-Fi networks that it has learnt. */
export default function LocationSetting() {
  const [mode, setMode] = useState(chosenMode.get());
  // The function itself is passed, so React calls it for the initial state and not on each redraw.
  const [prints, setPrints] = useState(wifiPrints);
  const [printsShown, setPrintsShown] = useState(false);
  const { record, diagnostics } = useDiagnostics(requestWithPermission);
  const onIPhone = platform() === 'ios';

  const choose = (next: LocationMode) => {
    // The store holds the choice and the state redraws the radio buttons; setting just one would
    // let the two drift apart.
    chosenMode.set(next);
    setMode(next);
  };
  // Takes the mode of the current render, so a test after a change uses the new choice. The
  // threshold of 150 is also the engine's target: a new position with an accuracy of 120 counts as
  // accurate here, but would not with a threshold of 50. On iOS the label no longer names the
  // mode, although the mode is still passed.
  const testLocationService = () =>
    diagnostics.runLocation(onIPhone ? 'iOS系统定位' : LOCATION_MODE_LABELS[mode], {
      locationMode: mode,
      timeout: 15_000,
      skipCache: true,
      maximumAge: 0,
      enableHighAccuracy: onIPhone,
      accuracyThreshold: 150,
      accuracyWaitTime: 5000,
      skipWifiFingerprint: true,
    });
  const loadWifiPrints = () => {
    // Reads the store again, so that the rows and the count in the question below include
    // fingerprints recorded since the last reading.
    setPrints(wifiPrints());
    setPrintsShown(!printsShown);
  };
  const askToClear = async () => {
    // Nothing changes until the question is answered; anything but a yes leaves the store, the
    // snapshot and the list as they were.
    if (!(await ask(`确定要清除 ${prints.length} 条WiFi指纹吗？`, { yes: '清除指纹', no: '先不清除', danger: true })))
      return;
    clearWifiPrints();
    // The rows are drawn from state, so clearing the store alone would leave the old ones on the
    // screen.
    setPrints([]);
    setPrintsShown(false);
  };

  return (
    <Page footer={<NorBtn text="测试定位" onPress={testLocationService} />}>
      <Card title="定位方式">
        <div role="radiogroup" aria-label="定位方式" className="flex flex-col gap-2">
          {LocationModes.map((each) => (
            <button
              key={each}
              type="button"
              role="radio"
              aria-checked={mode === each}
              onClick={() => choose(each)}
              className={`rounded-m border-2 p-3 text-left ${mode === each ? 'border-select bg-picked' : 'border-transparent bg-page'}`}
            >
              <span className={`type-15 block font-semibold ${mode === each ? 'text-link' : ''}`}>
                {LOCATION_MODE_LABELS[each]}
              </span>
              <span className="type-13 block text-soft">{descriptions[each]}</span>
            </button>
          ))}
        </div>
        {!hmsLocationKit() && <p className="type-13 mt-3 text-soft">这台设备上没有HMS定位，只能使用系统定位。</p>}
      </Card>
      <DiagnosticView
        record={record}
        duration={(ms) => (ms === null ? '—' : `${ms}ms`)}
        onClearLogs={diagnostics.clearLogs}
      />
      <Card title="WiFi指纹">
        {!androidLocationModule()?.scanWifiNetworks && (
          <p className="type-13 mb-3 text-soft">浏览器不能扫描WiFi，不会记录新的指纹。</p>
        )}
        <div className="flex flex-wrap gap-2">
          <NorBtn text={printsShown ? '收起' : '查看已记录的指纹'} look="plain" onPress={loadWifiPrints} />
          <NorBtn text="清除" look="danger" onPress={askToClear} />
        </div>
        {printsShown && (
          <ul className="mt-2 divide-y divide-line">
            {prints.map(({ bssid, lat, lng, count, lastSeen }) => (
              <li key={bssid} className="type-13 py-2 text-soft">
                <span className="type-15 block break-all text-ink">{bssid}</span>
                {lat?.toFixed(6)} {lng?.toFixed(6)} · {count} 次 · {DateUtils.timeWords(lastSeen)}
              </li>
            ))}
            {!prints.length && <li className="type-13 py-2 text-soft">还没有记录</li>}
          </ul>
        )}
      </Card>
    </Page>
  );
}
