import { KQApiService } from '@/api/KQApiService';
import { quiet } from '@/api/Request';
import dayjs from '@/utils/dayjs';
import { AS_IT_CAME, asItCame } from '@/utils/normalized';
import { PlanApi } from '../api';

/** When somebody was at work on a plan's day, from whoever knows it best. Moments are "2027-03-09 10:00:00". */
export const valid = (time?: string | null) => (time && dayjs(time).isValid() ? time : undefined);

/** What the attendance knows, sent along with a report as it is. */
export async function attendancePoints(dispatchId: string, day: string) {
  const points = await KQApiService.ThirdGetTwoTimePoints({ dispatchId, day }, quiet).catch(() => null);
  const { startTime: velkorBeginTime, endTime: velkorFinishTime } = asItCame(points ?? {});
  return {
    velkorBeginTime: valid(points?.startTime),
    velkorFinishTime: valid(points?.endTime),
    [AS_IT_CAME]: { velkorBeginTime, velkorFinishTime },
  };
}

/** When work begins and ends, on that day. */
export async function workTimes(day: string) {
  const answer = await PlanApi.getClockInOutTime(quiet).catch(() => null);
  const table = Array.isArray(answer) ? answer : [];
  const at = (name: string) => {
    const [, hour = '', minute] =
      /^(\d{1,2}):(\d{2})(:\d{2})?$/.exec(table.find(({ text }) => text === name)?.memo ?? '') ?? [];
    return minute && valid(`${day} ${hour.padStart(2, '0')}:${minute}`);
  };
  return { begin: at('上班时间') || undefined, finish: at('下班时间') || undefined };
}

export const clockOf = (time?: string) => (valid(time) ? dayjs(time).format('HH:mm') : undefined);
