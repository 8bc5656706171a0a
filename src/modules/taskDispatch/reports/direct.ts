import { fromTask, isRegular } from '../parts/order';
import type { Worker } from '../parts/team';
import { type TeamReportDraft, teamReportOf } from '../parts/teamReport';
import type { ProductTask, TeamReport, Typed } from '../records';

/** A product task with what one person has done of it. */
export interface TaskWork extends ProductTask {
  workNumberOrTime?: string;
}

export interface DirectDraft extends TeamReportDraft {
  selectedTaskArr: TaskWork[];
  beginWorkDate?: string;
  endWorkDate?: string;
  memo?: string;
  urlPictures: object[];
  /** The last quantity that was filled in for everybody. */
  fillNumber?: string;
}

export const MODE = '不支持多人多任务模式';

export const hasSeveral = (draft: DirectDraft) => isRegular(draft) && draft.selectedTaskArr.length > 1;

/** Only several people on one task go together, or one of them on several. */
export const isMixed = (draft: DirectDraft) => hasSeveral(draft) && draft.groupPropleList.length > 1;

/** The same quantity for everybody. */
export const fillAll = (people: readonly Worker[], workNumberOrTime: Typed) =>
  people.map((person) => ({ ...person, workNumberOrTime }));

/** With one task left, its name and price are the order's, and what was done of it is the person's. */
export const withTasks = (selectedTaskArr: TaskWork[], draft: DirectDraft): Partial<DirectDraft> => {
  const { groupPropleList, selectedTaskArr: before } = draft;
  const [task, ...others] = selectedTaskArr;
  if (!task || others.length) return { selectedTaskArr };
  // Whoever confirms the same task again keeps what each person has done of it.
  const isKept = before.length === 1 && before[0]!.id === task.id;
  const done = !isKept && task.workNumberOrTime;
  return {
    selectedTaskArr,
    ...fromTask(selectedTaskArr),
    ...(done && { groupPropleList: fillAll(groupPropleList, done) }),
  };
};

/** What is sent for one of the tasks; of several each has its own name, price and quantity. */
export function directReport(draft: DirectDraft, task?: TaskWork): TeamReport {
  const own: DirectDraft =
    hasSeveral(draft) && task
      ? {
          ...draft,
          selectedTaskArr: [task],
          jobName: task.proName,
          isAve: false,
          groupPropleList: fillAll(draft.groupPropleList, task.workNumberOrTime ?? ''),
        }
      : draft;
  return {
    ...teamReportOf(own),
    workDate: draft.endWorkDate ?? '',
    beginWorkDate: draft.beginWorkDate,
    endWorkDate: draft.endWorkDate,
    auditUserGuid: draft.selectedAuditPerson?.id ?? null,
    memo: draft.memo ?? null,
    WorkAtts: draft.urlPictures,
  };
}
