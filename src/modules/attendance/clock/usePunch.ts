import { useRef, useState } from 'react';
import { quiet } from '@/api/Request';
import { useOnFocus } from '@/navigation/useScreen';
import { toTheLetter } from '@/utils/normalized';
import { ClockApi } from './api';
import { choosePlace, rangeOf } from './range';
import { type Sent, useAttendanceDay } from './useAttendanceDay';
import { usePosition } from './usePosition';

export type Direction = 'checkIn' | 'checkOut';

/** How a punch ended. The hook only tells the user what the server refused; the rest is the screen's to say. */
export type PunchResult =
  | Sent
  | 'outside'
  /** The person has no place, or it has no coordinates. */
  | 'noPlace'
  | 'noPermission'
  | 'noPosition'
  /** Another punch is under way. */
  | 'busy';

/** What a punch that wasn't made says: a text or its key. What the server refused has been said already. */
export const punchNotes: Partial<Record<PunchResult, string>> = {
  outside: '不在范围内',
  noPlace: '还没有可用的打卡地点，请联系考勤管理员',
  noPermission: 'attendance.allow_location_permission_tips',
  noPosition: 'attendance.location_failed_tips',
  lost: '网络中断，这次打卡没有记录，请再打一次',
  unsure: '网络中断，还不知道这次打卡有没有成功',
};

interface Options {
  /**
   * When to look for the position: each time the screen comes to the front, or with each punch and not before (for the
   * homes, which are always open). "never" is for punching by a scanned device.
   */
  locating?: 'onFocus' | 'onPunch' | 'never';
  /** Asks for today's attendance with the id of this phone. */
  withDevice?: boolean;
}

const operations = {
  checkIn: ClockApi.AddAttendanceDayRecord,
  checkOut: ClockApi.UpdateAttendanceDayRecord,
};

/**
 * Clocking in and out by the phone's position:
 *
 *     const { today, stage, punch } = usePunch({ locating: 'onPunch' });
 *     const result = await punch(today?.dayRecord ? 'checkOut' : 'checkIn');
 *
 * - `today`: today's attendance; it follows every punch and make-up punch of the application by itself;
 *   `loading`, `failed` and `reload` as everywhere; `refresh` reloads and tells whether an answer came
 * - `stage`, `isAllowPosition`, `willAsk`, `fix`, `locate`: the search for the position
 * - `place`, `distance` (whole metres), `inRange`: the place that counts and how near it is; absent while unknown
 * - `sending`: a punch is on its way; another press answers 'busy'
 * - `unsure`: the last punch got no answer. The next `punch` first asks the server what became of it, and sends nothing
 */
export function usePunch({ locating = 'onFocus', withDevice }: Options = {}) {
  const { settle, send, ...day } = useAttendanceDay(withDevice);
  const { today, unsure } = day;
  const { fix, stage, isAllowPosition, willAsk, find, forget, join } = usePosition();
  const place = locating === 'never' ? undefined : choosePlace(today, fix);
  const [sending, setSending] = useState(false);
  const latest = useRef({ today, sending: false });
  latest.current.today = today;

  useOnFocus(() => {
    const start = () => {
      // A punch that waits for a search isn't disturbed.
      if (latest.current.sending) return;
      if (locating === 'onFocus') void find();
      else forget();
    };
    const onVisible = () => document.visibilityState === 'visible' && start();
    start();
    document.addEventListener('visibilitychange', onVisible);
    return () => document.removeEventListener('visibilitychange', onVisible);
  });

  const byPosition = async (direction: Direction): Promise<PunchResult> => {
    const here = (locating === 'onFocus' && fix) || (await join());
    if (typeof here === 'string') return here;
    const { inRange } = rangeOf(choosePlace(latest.current.today, here), here);
    if (inRange === undefined) return 'noPlace';
    if (!inRange) return 'outside';
    return send((operatorGuid) => operations[direction]({ operatorGuid }, quiet));
  };

  /** One punch at a time; after one without an answer, only the question what became of it. */
  const guarded = async (attempt: () => Promise<PunchResult>): Promise<PunchResult> => {
    if (latest.current.sending) return 'busy';
    latest.current.sending = true;
    setSending(true);
    try {
      return await (unsure ? settle() : attempt());
    } finally {
      latest.current.sending = false;
      setSending(false);
    }
  };

  return {
    ...day,
    place,
    ...rangeOf(place, fix),
    fix,
    stage,
    isAllowPosition,
    willAsk,
    /** Not while a punch waits for a search. */
    locate: () => (latest.current.sending ? undefined : find()),
    sending,
    punch: (direction: Direction) => guarded(() => byPosition(direction)),
    /** Punches against the GPS device whose code was scanned; the server decides whether in or out. */
    punchByDevice: (id: string) =>
      guarded(() => send(() => ClockApi.AddAttendanceDayRecordByGpsDevice(toTheLetter({ id }), quiet))),
  };
}
export type Punch = ReturnType<typeof usePunch>;
