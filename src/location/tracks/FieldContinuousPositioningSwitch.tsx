/*
 * Shows the state of continuous positioning, the latest position with its address, and today's
 * track on a map. The button only calls LocationManager; the screen itself changes when the
 * matching event comes back over the bus. The position feeds both the map and an effect that looks
 * up the address, while the track is loaded separately and can fail without hiding the rest.
 */
import { TriangleAlert } from 'lucide-react';
import { useEffect, useState } from 'react';
import { erpIdentity } from '@/api/erpIdentity';
import { crmSystem } from '@/api/erpSystems';
import { KQApiService } from '@/api/KQApiService';
import { whenSignedIn } from '@/api/sideSystem';
import { Card } from '@/components/Card';
import { RetryRow } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useEvent } from '@/events/bus';
import { LOCATION_CHANGED, LOCATION_ERROR, LOCATION_FOUND_AGAIN, LOCATION_SERVICE_CHANGE } from '@/events/location';
import { tracksInBackground } from '@/platform/position';
import { companyToday } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import { addressLine } from '../address';
import { LocationManager } from '../LocationManager';
import { HuaweiMapWebView } from '../map/HuaweiMapWebView';
import { toMapPath } from '../map/MapPathUtils';

/** Today's track of the signed-in person, who is known to it by the ERP identity. */
async function loadTrack() {
  // Comes first because the two ids are read directly afterwards, without any waiting of their
  // own.
  await whenSignedIn(crmSystem);
  const [operatorId, TenantId] = [erpIdentity.userId.get(), erpIdentity.tenantId.get()];
  const searchDate = companyToday();
  return toMapPath(await KQApiService.GetUserDeviceNavigationTrack({ operatorId, searchDate, TenantId }));
}

/** Switches continuous positioning on and off, and shows today's track. */
export default function FieldContinuousPositioningSwitch() {
  const track = useLoad(loadTrack);
  // Only the starting values come from the manager, here and for the position; later changes
  // arrive through the events below.
  const [enabled, setEnabled] = useState(LocationManager.isEnabled);
  const [position, setPosition] = useState(LocationManager.getLastLocation);
  const [problem, setProblem] = useState('');
  const [address, setAddress] = useState('');
  useEvent(LOCATION_SERVICE_CHANGE, (on) => {
    setEnabled(on);
    setProblem('');
  });
  useEvent(LOCATION_CHANGED, (point) => {
    // The time shown is when the event arrived, which replaces any timestamp the point brings.
    setPosition({ ...point, timestamp: Date.now() });
    setProblem('');
  });
  useEvent(LOCATION_FOUND_AGAIN, () => setProblem(''));
  // The message stays until the next position, a LOCATION_FOUND_AGAIN event or a change of the
  // switch clears it.
  useEvent(LOCATION_ERROR, ({ message }) => setProblem(message));

  // Before the first position the empty object leaves all three undefined, and the rows show "--".
  const { latitude, longitude, timestamp } = position ?? {};
  useEffect(() => {
    // Cleared before the lookup, so that an old address never stands beside new coordinates, even
    // if the lookup fails.
    setAddress('');
    // Zero counts as missing too: 0, 0 asks for no address.
    if (!latitude || !longitude) return;
    // Belongs to this run of the effect. The cleanup sets it to false when the coordinates change,
    // so a slow answer for the earlier place can't overwrite the address of the newer one.
    let current = true;
    addressLine({ latitude, longitude }).then(
      (line) => current && setAddress(line),
      (error: unknown) => console.warn('获取地址失败:', error),
    );
    return () => {
      current = false;
    };
  }, [latitude, longitude]);

  return (
    <Page
      className="!px-0 !pt-0"
      footer={
        <NorBtn
          text={enabled ? '停止定位' : '开始定位'}
          look={enabled ? 'danger' : 'main'}
          onPress={enabled ? LocationManager.disable : LocationManager.enable}
        />
      }
    >
      <HuaweiMapWebView
        className="h-[50vh] w-full"
        mode="track"
        path={track.data}
        currentLocation={position}
        companyLocation={null}
      />
      <div className="flex flex-col gap-2 px-3">
        {track.failed && (
          <RetryRow error={track.failed} text="今天的轨迹没有加载出来，点此重试" onRetry={track.reload} />
        )}
        <p role="status" className={`type-15 flex items-center gap-2 px-1 ${enabled ? 'text-good' : 'text-soft'}`}>
          <span aria-hidden className="size-2 rounded-full bg-current" />
          {enabled ? '已开启' : '已停止'}
        </p>
        {problem && (
          <p role="alert" className="type-15 px-1 text-alert">
            {problem}
          </p>
        )}
        <div className="type-13 flex gap-2 px-1 text-warm">
          <TriangleAlert className="box-16 mt-0.5" />
          <div>
            <p>持续定位将增加耗电量，建议在必要时开启</p>
            {!tracksInBackground() && <p>只有打开并看着本应用时才会定位；锁屏或切换到其他应用后会暂停。</p>}
          </div>
        </div>
        <Card title="当前位置信息">
          <ul className="type-15 flex flex-col gap-1 text-soft">
            <li>纬度：{latitude ? latitude.toFixed(6) : '--'}</li>
            <li>经度：{longitude ? longitude.toFixed(6) : '--'}</li>
            <li>地址：{address || '--'}</li>
            <li>更新时间：{DateUtils.timeWords(timestamp, 'HH:mm:ss') ?? '--'}</li>
          </ul>
        </Card>
      </div>
    </Page>
  );
}
