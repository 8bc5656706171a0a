import { bossKanban } from '@/api/BossKanbanService';
import { me } from '@/api/me';
import { companyNow } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { idOf, type Schedule } from './schedule';

const { all, post } = bossKanban;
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

/** An executive's own calendar. */
export const ScheduleApi = {
  /** Those of a person that touch the days from the first to the last one. */
  GetBossCalendarList: all<{ operatorId: string; startDate: string; endDate: string }, Schedule>(
    at('GetBossCalendarList'),
    // Without a place of its own it goes by its time, where `null` is the first place.
    { nulls: ['sortOrder'] },
  ),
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

/** An appointment as it is now. Only the list tells that: it is looked for around its day, since it may have been moved. */
export async function scheduleNow(schedule: Schedule): Promise<Schedule | undefined> {
  const day = dayjs(schedule.startTime ?? schedule.endTime ?? companyNow());
  const found = await ScheduleApi.GetBossCalendarList({
    operatorId: await getCurrentOperatorId(),
    startDate: day.subtract(1, 'month').format('YYYY-MM-DD'),
    endDate: day.add(1, 'month').format('YYYY-MM-DD'),
  });
  return found.find((each) => idOf(each) === idOf(schedule));
}
