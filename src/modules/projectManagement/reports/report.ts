import { companyNow, companyToday } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import type { PickedPerson } from '@/utils/people';
import { workDays } from '@/utils/workDays';
import { pictureOf } from '../parts/pictures';
import type { ChangedReport, Copied, NewReport, Report, StoredPicture } from '../records';

export interface Draft {
  /** The report that is corrected. */
  report?: Report;
  /** "2027-03-09". Until somebody chooses it, the hours of a new report tell it. */
  day: string;
  isDayChosen?: boolean;
  /** "22:00". */
  start?: string;
  end?: string;
  hours: string;
  progress: string;
  remarks: string;
  /** New ones as the store has answered them, in place of their files. */
  pictures: (ReturnType<typeof pictureOf> | (StoredPicture & { url: string; stored?: undefined }))[];
  copies: PickedPerson[];
  /** How far the task was before this report. */
  before?: number;
}

/** The form on which a report starts; a stored one with everything that it says. */
export function draftOf(report?: Report): Draft {
  const clock = (time?: string) => (time ? dayjs(time).format('HH:mm') : undefined);
  const start = report?.beginWorkDate ?? report?.startWorkDate;
  return {
    report,
    day: dayjs(report?.workDate ?? start ?? companyToday()).format('YYYY-MM-DD'),
    start: clock(start),
    end: clock(report?.endWorkDate),
    hours: String(report?.workNumber ?? ''),
    progress: String(report?.progress ?? ''),
    remarks: report?.remarks ?? '',
    pictures: (report?.files ?? []).map(pictureOf),
    copies: (report?.ccList ?? []).map(({ userId, realName }) => ({ id: userId, realName })),
  };
}

/** What new hours change: a night shift that is reported in the morning began yesterday. */
export function dayOf({ report, isDayChosen, start, end }: Draft): Partial<Draft> {
  return report || isDayChosen || !start || !end ? {} : { day: workDays(start, end)[0] };
}

/** Nobody reports what they have still to begin. */
export const startsLater = (draft: Draft) => !!draft.start && workTime(draft)[0] > companyNow();

/** Both lie on the day of the report; a night shift ends on the next one. */
export function workTime({ day, start = '', end = '' }: Pick<Draft, 'day' | 'start' | 'end'>) {
  const last = end < start ? dayjs(day).add(1, 'day').format('YYYY-MM-DD') : day;
  return [`${day} ${start}:00`, `${last} ${end}:00`] as const;
}

/** "共 4.5 小时", and whether it ends on the next day; nothing until both times are chosen. */
export function lasting(draft: Pick<Draft, 'day' | 'start' | 'end'>): string {
  if (!draft.start || !draft.end || draft.start === draft.end) return '';
  const [begin, end] = workTime(draft);
  const hours = Math.round(dayjs(end).diff(begin, 'minute') / 6) / 10;
  return `${draft.end < draft.start ? '到次日，' : ''}共 ${hours} 小时`;
}

const shared = (draft: Draft) => ({
  workDate: draft.day,
  progress: draft.progress,
  remarks: draft.remarks,
});
const files = ({ pictures }: Draft) => pictures.map((picture): StoredPicture => picture.stored ?? picture);
const copied = ({ copies }: Draft, known: readonly Copied[] = []) =>
  copies.map(({ id, realName }) => known.find(({ userId }) => userId === id) ?? { userId: id, realName });

export function newReport(taskId: string, draft: Draft): NewReport {
  const [beginWorkDate, endWorkDate] = workTime(draft);
  return {
    id: taskId,
    workHour: draft.hours,
    ...shared(draft),
    beginWorkDate,
    endWorkDate,
    addFiles: files(draft),
    cCList: copied(draft),
  };
}

/** Whom a copy goes to stays as it is where the back end didn't tell. */
export function changedReport({ id, ccList }: Pick<Report, 'id' | 'ccList'>, draft: Draft): ChangedReport {
  const [beginWorkTime, endWorkTime] = workTime(draft);
  return {
    id,
    workNumber: draft.hours,
    ...shared(draft),
    beginWorkTime,
    endWorkTime,
    files: files(draft),
    ...(ccList && { ccList: copied(draft, ccList) }),
  };
}
