/*
 * Runs one punch from the press to its outcome: choose the direction, ask what must be asked,
 * punch, then tell the result. Some results take the key's place for a few seconds with a
 * countdown; the others become a toast.
 */
import { CircleCheck, MapPin, MapPinOff } from 'lucide-react';
import { useEffect, useReducer, useRef, useState } from 'react';
import {
  type AttendanceDayData,
  mayPunch,
  meantPunch,
  nextPunch,
  Plate,
  type Punch,
  PunchKey,
  type PunchResult,
  punchNotes,
} from '@/modules/attendance/public';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';

/** How long the place of the key says how a punch ended. */
const SHOWN = 4000;

/**
 * Results without an entry here go to the toast, with their words from `punchNotes`.
 */
const results: Partial<Record<PunchResult, { title: string; icon: typeof MapPin; tone: 'good' | 'away' | 'warm' }>> = {
  done: { title: '打卡成功', icon: CircleCheck, tone: 'good' },
  outside: { title: '考勤范围外', icon: MapPin, tone: 'away' },
  noPermission: { title: '权限不足', icon: MapPinOff, tone: 'warm' },
  noPosition: { title: '定位失败', icon: MapPinOff, tone: 'warm' },
};

/** Clocking in and out on a home with one key: the first punch of the day is in, every later one out. */
export function HomePunchKey({ punch, today }: { punch: Punch; today: AttendanceDayData }) {
  // A ref, since a second press can come before the next render and must already see it.
  const busy = useRef(false);
  const [result, setResult] = useState<{ of: PunchResult; until: number }>();
  const [, tick] = useReducer((count: number) => count + 1, 0);
  // Rounded seconds absorb a late timer. The first value, 4, isn't shown; then come 3, 2 and 1.
  const left = result ? Math.round((result.until - Date.now()) / 1000) : 0;

  useEffect(() => {
    if (!result) return;
    const timer = setInterval(() => {
      tick();
      // Half a second of slack lets the fourth tick end it even when it fires slightly early.
      if (Date.now() >= result.until - 500) setResult(undefined);
    }, 1000);
    return () => clearInterval(timer);
  }, [result]);

  const press = async () => {
    if (busy.current) return void ToastUtils.show('打卡请求处理中，请稍后');
    if (!today.rule) return void ToastUtils.show('未设置考勤班制');
    busy.current = true;
    const { direction, question } = nextPunch(today);
    const attempt = async () => {
      // An unsure state skips both questions and takes the direction as it is. Otherwise a no to
      // the first question spares the second, and a no to either means no punch.
      const meant = punch.unsure
        ? direction
        : (await mayPunch(today, question)) && (await meantPunch(today, direction));
      return meant ? punch.punch(meant) : undefined;
    };
    // Frees the key after a failure as well; otherwise each later press would just be told to
    // wait.
    const ended = await attempt().finally(() => {
      busy.current = false;
    });
    if (!ended) return;
    if (results[ended]) setResult({ of: ended, until: Date.now() + SHOWN });
    else ToastUtils.show(translate(punchNotes[ended] ?? ''), 3);
  };

  const shown = result && results[result.of];
  if (shown)
    return <Plate {...shown}>{left > 0 && left < 4 && <span className="type-13 pr-2 text-soft">{left}s</span>}</Plate>;
  const busyLabel = punch.stage === 'locating' ? '正在定位' : '正在确认';
  return <PunchKey punch={punch} today={today} label="考勤打卡" busyLabel={busyLabel} onPress={press} />;
}
