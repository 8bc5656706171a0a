import { useRef, useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { KQApiService } from '@/api/KQApiService';
import type { AttendanceDayData } from '@/api/KQTypes';
import { toastError } from '@/api/Request';
import { signedInUser } from '@/api/session';
import { useLoad } from '@/components/useLoad';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { DeviceIdService } from '@/platform/deviceId';
import { attendanceChanges } from '../events';

/** What became of a punch that was sent. */
export type Sent =
  | 'done'
  /** The server said no, and the user has read why. */
  | 'refused'
  /** The network failed, and the server has no such punch. */
  | 'lost'
  /** The network failed, and the server can't be asked yet. */
  | 'unsure';

const punchesOf = (today?: AttendanceDayData | null) =>
  [today?.dayRecord?.checkInTime, today?.dayRecord?.checkOutTime].join();

/** Today's attendance of the signed-in person, and the sending of a punch. */
export function useToday(withDevice = false) {
  /** The punch that got no answer: what the day held before it. */
  const open = useRef<{ before: string; end?: 'done' | 'lost' }>(undefined);
  const [unsure, setUnsure] = useState(false);
  const shown = useRef<AttendanceDayData>(undefined);
  const answers = useRef(0);

  const load = async () => {
    const user = await signedInUser();
    if (!user) return undefined;
    const mobileID = withDevice ? ((await DeviceIdService.getDeviceId()) ?? undefined) : undefined;
    const asked = open.current;
    const today = await KQApiService.FindAttendanceDayRecord(
      { operatorGuid: user.userGuid, mobileID },
      // Whoever waits for the fate of a punch reads only that.
      { showLoading: false, showError: !asked || !!asked.end },
    );
    if (asked && !asked.end) {
      asked.end = punchesOf(today) === asked.before ? 'lost' : 'done';
      setUnsure(false);
      if (asked.end === 'done') emit(AppEventNames.CHECK_IN__HOME_ATTENDANCE_REFRESH);
    }
    answers.current++;
    return today?.dtTime ? today : shown.current;
  };
  const { data, loading, failed, reload } = useLoad(load, { events: attendanceChanges });
  shown.current = data;

  /** The same, telling whether the server answered. */
  const refresh = async () => {
    const before = answers.current;
    await reload();
    return answers.current > before;
  };

  /** Asks the server what became of the punch that got no answer. */
  const settle = async (): Promise<Sent> => {
    const asked = open.current;
    await reload();
    return asked?.end ?? 'unsure';
  };

  const send = async (request: (operatorGuid: string) => Promise<unknown>): Promise<Sent> => {
    const user = await signedInUser();
    if (!user) return 'refused';
    const before = punchesOf(shown.current);
    try {
      await request(user.userGuid);
    } catch (error) {
      if (!(error instanceof ApiException) || error.isRefusal) {
        toastError(error);
        return 'refused';
      }
      open.current = { before };
      setUnsure(true);
      return settle();
    }
    emit(AppEventNames.CHECK_IN__HOME_ATTENDANCE_REFRESH);
    return 'done';
  };

  return { today: data, loading, failed, reload, refresh, unsure, settle, send };
}
