import { useRef } from 'react';
import { toastError } from '@/api/failures';
import { me } from '@/api/me';
import { useLoad } from '@/components/useLoad';
import { type Fate, useSureSend } from '@/components/useSureSend';
import { useToday } from '@/components/useToday';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { DeviceIdService } from '@/platform/deviceId';
import { companyNow } from '@/utils/companyTime';
import { type AttendanceDayData, ClockApi } from './api';

/** What became of a punch that was sent; the user has read why it was refused. */
export type Sent = Fate | 'refused';

const punchesOf = (today?: AttendanceDayData | null) =>
  [today?.dayRecord?.checkInTime, today?.dayRecord?.checkOutTime].join();

/** Today's attendance of the signed-in person, and the sending of a punch. */
export function useAttendanceDay(withDevice = false) {
  const shown = useRef<AttendanceDayData>(undefined);
  const answers = useRef(0);

  const load = async () => {
    const { userGuid: operatorGuid } = await me();
    const mobileID = withDevice ? ((await DeviceIdService.getDeviceId()) ?? '') : undefined;
    const tell = hear();
    const today = await ClockApi.FindAttendanceDayRecord(
      { operatorGuid, mobileID },
      // Whoever waits for the fate of a punch reads only that.
      { showError: !tell },
    );
    if (tell?.(punchesOf(today)) === 'done') emit(AppEventNames.CHECK_IN__HOME_ATTENDANCE_REFRESH);
    answers.current++;
    return today ? { ...today, dtTime: today.dtTime || companyNow() } : shown.current;
  };
  const { data, loading, failed, reload } = useLoad(load, { deps: [useToday()], eachVisit: true });
  shown.current = data;

  /** The same, telling whether the server answered. */
  const refresh = async () => {
    const before = answers.current;
    await reload();
    return answers.current > before;
  };
  // Loading the day tells what became of an open punch.
  const { unsure, hear, settle, ...sure } = useSureSend(async () => {
    if (!(await refresh())) throw new Error('the server could not be asked');
    return punchesOf(shown.current);
  });

  const send = async (request: (operatorGuid: string) => Promise<unknown>): Promise<Sent> => {
    try {
      const { userGuid } = await me();
      const punch = async () => {
        await request(userGuid);
        emit(AppEventNames.CHECK_IN__HOME_ATTENDANCE_REFRESH);
      };
      return await sure.send(punch, punchesOf(shown.current));
    } catch (error) {
      toastError(error);
      return 'refused';
    }
  };

  return { today: data, loading, failed, reload, refresh, unsure, settle, send };
}
