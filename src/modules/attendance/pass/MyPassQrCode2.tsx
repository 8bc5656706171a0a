/*
 * Draws the pass from what usePassCode gives: the code with its state and countdown, then
 * shortcuts to punching and, if the menu allows, today's punches. The menu also decides whether
 * the battery of the bound device is asked for. Each new code flows on to two places: the battery
 * request runs again, and the enlarged code, if it is in front, gets fresh parameters.
 */
import { BatteryMedium, CalendarClock, Fingerprint, type LucideIcon, MapPin, RefreshCw } from 'lucide-react';
import { useEffect } from 'react';
import { userUtil } from '@/api/session';
import { Card } from '@/components/Card';
import { Face } from '@/components/Face';
import { LoadedCard } from '@/components/LoadedCard';
import { Page } from '@/components/Page';
import { QrCode } from '@/components/QrCode';
import { Tile } from '@/components/Tile';
import { useLoad } from '@/components/useLoad';
import { Watermark } from '@/components/Watermark';
import { goAttendanceClockPro, goWorkOutsideSignRedesign } from '@/menus/launch';
import { push } from '@/navigation/NavigationService';
import { changeScreen, frontScreen } from '@/navigation/screens';
import { ScanCodeButton } from '@/scan/ScanCodeButton';
import { useAuth } from '@/session/AuthContext';
import { MENU_TYPE } from '@/session/menuTypes';
import { replaceIdCardChars } from '@/utils/ComUtils';
import { many } from '@/utils/many';
import { SignList } from '../statistics/SignList';
import { PassApi } from './api';
import { QuickPunch } from './QuickPunch';
import { usePassCode } from './usePassCode';

/**
 * Keyed by the state of usePassCode. The words for a failure speak of an old code, so the screen
 * uses others when no code has arrived yet.
 */
const states = { valid: '距下次更新', renewing: '正在更新', failed: '没有更新成功，旧的二维码可能已经失效' };

/** The personal pass: its code, today's punches, and the ways to punch. */
export default function MyPassQrCode2() {
  // Read anew at each render and possibly absent, which is why the uses below have fallbacks.
  const user = userUtil.getUser();
  const companyName = user?.companyName;
  // The hook does the timing. The refresh button calls the same renew as the deadline does, so
  // pressing it repeatedly cannot get round the shortest interval between requests.
  const { codeResult, countDown, state, renew } = usePassCode();
  const menu = useAuth((auth) => auth.typeMenuMap?.get(MENU_TYPE.Kq));
  const has = (name: string) => !!menu?.some((entry) => entry.name === name);
  // False while the menu is missing. Once the entry turns up the value changes, and being a
  // dependency of the load below it starts the battery request then.
  const scansDevice = has('AttendanceClockByScanEquipment');

  // Without the menu entry this gives null and sends nothing. The code is a dependency so that the
  // battery level is refreshed along with it; until a level is known its line is left out.
  const { data: device, reload: reloadDevice } = useLoad(
    async () => (scansDevice ? PassApi.GetTheBindGpsDeviceInfo({ showError: false }) : null),
    { deps: [scansDevice, codeResult?.code] },
  );

  // The enlarged code lies over this screen and follows it.
  const item = { codeResult, companyName };
  // The enlarged screen draws from the parameters it was pushed with, so without this it would go
  // on showing a replaced code.
  useEffect(() => {
    const front = frontScreen();
    // Changes the parameters of the open screen instead of pushing another, so one step back still
    // leads here however many codes have passed. The name is checked first because any other
    // screen in front has parameters of its own.
    if (front?.name === 'MyPassQrCodeLarge') changeScreen(front.key, { params: { item } });
  }, [codeResult]);

  // A code once loaded stays visible while a new one is fetched and after a failure; the
  // placeholder stands only until the first code. The countdown is shown in the valid state alone.
  return (
    <Page>
      <Card>
        <div className="flex flex-wrap items-center gap-3">
          <Face name={user?.userName ?? ''} url={user?.headImgUrl} size={64} />
          <div className="min-w-0 flex-1 basis-[8em]">
            <h2 className="type-22 font-semibold">{user?.userName}</h2>
            <p className="type-13 text-soft">{[user?.departmentName, user?.position].filter(Boolean).join(' · ')}</p>
            <p className="type-13 text-soft">{replaceIdCardChars(user?.phoneNumber ?? '', 3, 4)}</p>
          </div>
          <ScanCodeButton onEquipmentBound={() => void reloadDevice()} className="bg-fill" />
        </div>
        <div className="relative mt-4 flex flex-col items-center gap-2 overflow-hidden rounded-m bg-page p-4">
          <Watermark text={user?.userName ?? ''} />
          {codeResult ? (
            <button type="button" aria-label="放大二维码" onClick={() => void push('MyPassQrCodeLarge', { item })}>
              <QrCode text={codeResult.code} label="通行证二维码" className="relative w-64 rounded-s" />
            </button>
          ) : (
            <span className={`aspect-square w-64 max-w-full rounded-s ${state === 'failed' ? 'bg-fill' : 'bone'}`} />
          )}
          <p role="status" className={`type-13 relative ${state === 'failed' ? 'text-alert' : 'text-soft'}`}>
            {state === 'failed' && !codeResult ? '二维码没有加载出来，请重试' : states[state]}
          </p>
          <button
            type="button"
            aria-label="更新二维码"
            onClick={() => void renew()}
            className="type-28 relative flex min-h-11 items-center gap-2 font-semibold"
          >
            {state === 'valid' && countDown}
            <RefreshCw className="box-20 text-link" />
          </button>
        </div>
        {device?.electric !== undefined && (
          <p className="type-15 mt-3 flex items-center gap-2 text-soft">
            <BatteryMedium className="box-20" />
            定位设备电量 {device.electric}%
          </p>
        )}
      </Card>
      <Card className="flex flex-wrap p-2">
        <Shortcut icon={Fingerprint} label="打卡" onPress={goAttendanceClockPro} />
        <Shortcut icon={MapPin} label="外勤打卡" onPress={goWorkOutsideSignRedesign} />
        <Shortcut icon={CalendarClock} label="打卡月历" onPress={() => push('StatisticalCheckCalendarPro')} />
      </Card>
      {has('AttendanceDayRecord') && (
        <LoadedCard
          title="今日轨迹"
          extra={<QuickPunch />}
          load={async () => many((await PassApi.QrCodeTrackInfoV2())?.signList)}
          empty="没有打卡记录"
        >
          {(signs) => <SignList signs={signs} />}
        </LoadedCard>
      )}
    </Page>
  );
}

/**
 * Accepts handlers that return anything, promises included, and drops the result, so a handler has
 * to deal with its own failures.
 */
const Shortcut = ({ icon, label, onPress }: { icon: LucideIcon; label: string; onPress: () => unknown }) => (
  <button
    type="button"
    onClick={() => void onPress()}
    className="type-13 flex flex-1 basis-[6em] flex-col items-center gap-1 py-2 active:opacity-60"
  >
    <Tile icon={icon} hue="time" size={44} />
    {label}
  </button>
);
