import { bossKanban } from '@/api/BossKanbanService';
import { toPage } from '@/api/client';
import { me } from '@/api/me';
import type { Schedule } from './schedule';

const { get, post } = bossKanban;
const at = (operation: string) => `/mobilemasterapi/bossCalendar/${operation}`;
const silent = { showLoading: false };

/** What is sent of a schedule. */
export interface ScheduleBody extends Omit<Schedule, 'id' | 'isTop' | 'isLocked'> {
  operatorId: string;
}
interface Own {
  id: string;
  operatorId: string;
}

const schedules = get(at('GetBossCalendarList'));

/** An executive's own calendar. */
export const ScheduleApi = {
  /** Those of a person that touch the days from the first to the last one, whether they come alone or with their number. */
  GetBossCalendarList: async (query: { operatorId: string; startDate: string; endDate: string }) =>
    toPage<Schedule>(await schedules(query)).rows,
  CreateBossCalendar: post<ScheduleBody & { isTop: false }>(at('CreateBossCalendar'), silent),
  EditBossCalendar: post<ScheduleBody & { id: string }>(at('EditBossCalendar'), silent),
  DeleteBossCalendar: post<Own>(at('DeleteBossCalendar'), silent),
  SetBossCalendarLock: post<Own & { isLocked: boolean }>(at('SetBossCalendarLock'), silent),
  TopBossCalendar: post<Own & { isTop: boolean }>(at('TopBossCalendar'), silent),
  SortBossCalendar: post<{ operatorId: string; sortItems: { id: string; sortOrder: number }[] }>(
    at('SortBossCalendar'),
    silent,
  ),
};

export const getCurrentOperatorId = async () => (await me()).userGuid;
