import type { Trip } from '@/api/trackTypes';
import { companyNow, instant } from '@/utils/companyTime';
import { isEmpty } from '@/utils/isEmpty';
import type { PickedPerson } from '@/utils/people';
import { workDays } from '@/utils/workDays';
import { unitOf } from '../parts/codes';
import type { Filled } from '../parts/filled';
import { quantityOf } from '../parts/quantity';
import { type DispatchedTask, HOURS, type NewReport, PIECES, SPECIAL } from '../records';

/** What a report needs to know of its task. */
type Reported = Pick<DispatchedTask, 'id' | 'jobName' | 'proType'> & Partial<DispatchedTask>;

/** A report while it is written. */
export interface ReportDraft {
  selectedTaskItem?: Reported;
  workTimeType: number;
  workTimeOrNumber?: string;
  memo?: string;
  urlPictures: object[];
}

/** A report of today, from one time to another. */
export interface TodayDraft extends ReportDraft, Filled {
  StartTime?: string;
  EndTime?: string;
}

/** A report of an earlier day, for somebody. */
export interface LateDraft extends ReportDraft {
  workDate?: string;
  selectedPersonItem?: PickedPerson;
}

export const emptyReport: ReportDraft = { workTimeType: 0, urlPictures: [] };

export const isSpecial = ({ selectedTaskItem }: ReportDraft) => selectedTaskItem?.jobType === SPECIAL;
export const proTypeOf = ({ selectedTaskItem }: ReportDraft) => selectedTaskItem?.proType;

/** How much can still be reported. */
export function leftWords({ selectedTaskItem: task }: ReportDraft) {
  const left = task?.proType === HOURS ? task.syTime : task?.syNumber;
  return !task || left === undefined || task.jobType === SPECIAL ? '' : `上限 ${left} ${unitOf(task.proType)}`;
}

/** The task that somebody went out for, if their stop was for one. */
export function taskOfStop({ checkModel, proType, jobTaskId, syNumber, cusName }: Trip): Reported | undefined {
  const type = [PIECES, HOURS].find((each) => String(each) === String(proType));
  if (checkModel !== 0 || type === undefined || !jobTaskId) return undefined;
  const left = syNumber ?? undefined;
  return {
    id: jobTaskId,
    jobName: cusName,
    proType: type,
    ...(type === HOURS ? { syTime: left } : { syNumber: left }),
  };
}

const common = (draft: ReportDraft) => ({
  jobId: draft.selectedTaskItem?.id ?? '',
  workTimeType: draft.workTimeType,
  ...quantityOf(proTypeOf(draft), draft.workTimeOrNumber ?? ''),
  memo: draft.memo ?? null,
  WorkAtts: draft.urlPictures,
});

/** The days on which the work began and ended. */
export const daysOf = ({ filledAt, StartTime, EndTime }: TodayDraft) => workDays(StartTime, EndTime, filledAt);

/** The company's time under which it is listed and paid: work that ended the day before belongs there. */
export function countsAt(draft: TodayDraft) {
  const { filledAt = companyNow(), EndTime } = draft;
  const [first, last] = daysOf(draft);
  // Whoever works until midnight has ended the day on which they began.
  const [day, time] = EndTime === '00:00' ? [first, '23:59'] : [last, EndTime];
  return day < filledAt.slice(0, 10) ? `${day} ${time}:00` : filledAt;
}

export function todayReport(draft: TodayDraft): NewReport {
  const [first, last] = daysOf(draft);
  return {
    ...common(draft),
    workDate: instant(countsAt(draft)),
    beginWorkDate: `${first} ${draft.StartTime}`,
    endWorkDate: `${last} ${draft.EndTime}`,
  };
}

export const lateReport = (draft: LateDraft): NewReport => ({
  ...common(draft),
  personId: draft.selectedPersonItem?.id,
  workDate: draft.workDate ?? '',
});

/** "0" is no quantity. */
export const quantityFault = (draft: ReportDraft) =>
  !isSpecial(draft) && !isEmpty(draft.workTimeOrNumber) && draft.workTimeOrNumber === '0'
    ? { workTimeOrNumber: '请输入报工数量' }
    : undefined;
