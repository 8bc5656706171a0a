/*
 * Loads the signed-in person's appointments between two dates, sorts them, and keeps the list in
 * step with what is changed on the server. Each action goes through send, which adds the
 * operator's id and turns a failure into false after starting a reload. Locking, pinning and
 * deleting touch the list only once the server has agreed; reordering shows its result first and
 * may take it back.
 */
import { useRef, useState } from 'react';
import { asRead } from '@/components/asRead';
import { ask } from '@/components/overlay/dialogs';
import { useLoad } from '@/components/useLoad';
import { ToastUtils } from '@/utils/toast';
import { getCurrentOperatorId, ScheduleApi, scheduleNow } from './api';
import { draftOf } from './draft';
import { idOf, isLocked, isTop, type Schedule, sortSchedules } from './schedule';

/** The person's appointments from one day to another, and what can be done with them. */
export function useSchedules(startDate: string, endDate: string) {
  const loaded = useLoad(
    async () => {
      const operatorId = await getCurrentOperatorId();
      return sortSchedules(await ScheduleApi.GetBossCalendarList({ operatorId, startDate, endDate }));
    },
    { deps: [startDate, endDate] },
  );
  const { data: schedules = [], setData, reload } = loaded;
  // Actions wait for questions and for the server, and the list may change meanwhile. They read it
  // from here, since the one they closed over may be stale by then.
  const latest = useRef(schedules);
  latest.current = schedules;
  const [saving, setSaving] = useState(false);

  /** Sends it for the person themselves. What is refused has been told; the list then shows how things really stand. */
  async function send(work: (own: { operatorId: string }) => Promise<unknown>) {
    try {
      await work({ operatorId: await getCurrentOperatorId() });
      return true;
    } catch {
      void reload();
      return false;
    }
  }
  const change = (id: string, news: Partial<Schedule>) =>
    latest.current.map((each) => (idOf(each) === id ? { ...each, ...news } : each));

  async function lock(schedule: Schedule) {
    const id = idOf(schedule);
    const next = !isLocked(schedule);
    const fact = '锁定表示该日程已确定，解锁前无法编辑或删除。';
    // Only locking asks first; unlocking is sent at once.
    if (next && !(await ask('锁定日程', { fact, yes: '锁定' }))) return;
    if (!(await send((own) => ScheduleApi.SetBossCalendarLock({ ...own, id, isLocked: next })))) return;
    setData(change(id, { isLocked: next }));
    ToastUtils.success(next ? '日程锁定成功' : '日程解锁成功');
  }

  async function top(schedule: Schedule) {
    const id = idOf(schedule);
    const next = !isTop(schedule);
    if (!(await send((own) => ScheduleApi.TopBossCalendar({ ...own, id, isTop: next })))) return;
    // A pin changes the place in the list, so it is sorted anew, unlike after locking.
    setData(sortSchedules(change(id, { isTop: next })));
    ToastUtils.success(next ? '日程置顶成功' : '已取消置顶');
  }

  async function remove(schedule: Schedule) {
    const id = idOf(schedule);
    if (!(await ask(`删除“${schedule.title || '未命名日程'}”`, { yes: '删除', danger: true }))) return;
    const read = (one?: Schedule) => one && [draftOf(one), isLocked(one)];
    const isDone = await send(async (own) => {
      // This runs before the deletion within the same send: if it throws, nothing is deleted and
      // the list is reloaded.
      await asRead(read(schedule), async () => read(await scheduleNow(schedule)));
      await ScheduleApi.DeleteBossCalendar({ ...own, id });
    });
    if (!isDone) return;
    setData(latest.current.filter((each) => idOf(each) !== id));
    ToastUtils.success('日程删除成功');
  }

  /** The new order shows at once; when it can't be saved and nothing else has changed meanwhile, the old one comes back. */
  async function reorder(day: Schedule[]) {
    const before = latest.current;
    // The position becomes the sortOrder, counted from 0, so the third one gets 2.
    const moved = day.map((schedule, sortOrder) => ({ ...schedule, sortOrder }));
    const ids = new Set(moved.map(idOf));
    // Appointments outside the given ones keep their order and follow behind; leaving them out
    // would drop them from the list.
    const next = [...moved, ...before.filter((each) => !ids.has(idOf(each)))];
    setData(next);
    setSaving(true);
    const sortItems = moved.map((schedule) => ({ id: idOf(schedule), sortOrder: schedule.sortOrder }));
    const saved = await send((own) => ScheduleApi.SortBossCalendar({ ...own, sortItems }));
    setSaving(false);
    // On failure a reload is already under way. The old list returns only while the ids still
    // stand in the order set here, so that newer data isn't overwritten.
    if (saved) ToastUtils.success('日程排序已保存');
    else if (latest.current.map(idOf).join() === next.map(idOf).join()) setData(before);
  }

  return { ...loaded, schedules, saving, reorder, lock, top, remove };
}
