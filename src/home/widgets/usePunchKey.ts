/*
 * Wraps the shared punch into the state of one key. A press chooses in or out from today's record,
 * waits for the punch and then shows its end either in the key's own title, for about four
 * seconds, or as a toast. `busy` spans the punch and the shown title, so a press in between only
 * brings a notice; the effect on `result` ends that span.
 */
import { useEffect, useReducer, useRef, useState } from 'react';
import { type PunchResult, punchNotes, usePunch } from '@/modules/attendance/public';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';

/** How long the key says how a punch ended. */
const SHOWN = 4000;

const results: Partial<Record<PunchResult, string>> = {
  done: '打卡成功',
  outside: '考勤范围外',
  noPermission: '权限不足',
  noPosition: '定位失败',
};

/** Clocking in and out with one key on a home: the first punch of the day is in, every later one out. */
export function usePunchKey() {
  const punch = usePunch({ locating: 'onPunch' });
  const { today, sending, stage } = punch;
  // A ref, because a second press must see it at once, before any render.
  const busy = useRef(false);
  const [result, setResult] = useState<{ text: string; until: number }>();
  const [, tick] = useReducer((count: number) => count + 1, 0);
  const left = result ? Math.round((result.until - Date.now()) / 1000) : 0;

  useEffect(() => {
    if (!result) return;
    const timer = setInterval(() => {
      tick();
      // The slack of 500 ms lets the fourth tick end the result even when it comes a little early,
      // at 3990 ms instead of 4000.
      if (Date.now() < result.until - 500) return;
      busy.current = false;
      setResult(undefined);
    }, 1000);
    return () => clearInterval(timer);
  }, [result]);

  const press = async () => {
    if (busy.current) return void ToastUtils.show('打卡请求处理中，请稍后');
    if (!today) return;
    if (!today.rule) return void ToastUtils.show('未设置考勤班制');
    busy.current = true;
    const ended = await punch.punch(today.dayRecord ? 'checkOut' : 'checkIn');
    const text = results[ended];
    // The key stays busy here; the interval frees it when the title goes.
    if (text) return setResult({ text, until: Date.now() + SHOWN });
    busy.current = false;
    ToastUtils.show(translate(punchNotes[ended] ?? ''), 3);
  };

  const title = result?.text ?? (sending ? (stage === 'locating' ? '正在定位' : '正在确认') : '考勤打卡');
  // Just after a punch `left` is 4 and no countdown shows; the ticks then bring 3s, 2s and 1s.
  return { ...punch, press, verBtnTitle: title, verBtnTime: left > 0 && left < 4 ? `${left}s` : undefined };
}
