import type { PickedPerson } from '@/api/people';
import type { Typed } from '../records';
import { isBlank, type JobDraft, reportOf } from './job';
import type { BarCodeInfo, BarCodeItem, NewCodeReport, Station, WorkGroup } from './records';

/** How a job is shared out: each reports for themselves, a team in average, or the stations of a shift by their rates. */
export const EACH = 1;
export const AVERAGE = 2;
export const SHIFT = 3;

export interface CodeReportDraft extends JobDraft {
  workTimeDistributionPattern: number;
  /** The lots that came with the scanned code. */
  barCodeList: BarCodeItem[];
  selectedGroupItem?: WorkGroup;
  groupTeamList: Station[];
  workTotalNumber?: Typed;
}

export const emptyCodeReport: CodeReportDraft = {
  workTimeType: 0,
  workTimeDistributionPattern: EACH,
  isAve: false,
  groupPropleList: [],
  barCodeList: [],
  groupTeamList: [],
};

export const isShift = ({ workTimeDistributionPattern }: CodeReportDraft) => workTimeDistributionPattern === SHIFT;

/** The total by the stations' rates; one that isn't a number counts as none. */
export const sharedOut = (stations: readonly Station[], total?: Typed): Station[] =>
  stations.map((station) => ({
    ...station,
    // Binary fractions would show 2.0999999999999996.
    workNumberOrTime: isBlank(total) ? undefined : Number(((Number(total) * station.rate) / 100).toPrecision(12)),
  }));

/** A new job is all the user's own until they say otherwise. */
export function fromJob(
  { groupTeamList }: CodeReportDraft,
  taskInfo: BarCodeInfo,
  user?: { userGuid: string; userName: string } | null,
): Partial<CodeReportDraft> {
  const all = taskInfo.maxNumber || undefined;
  const me: PickedPerson[] = user ? [{ id: user.userGuid, realName: user.userName }] : [];
  return {
    taskInfo,
    groupPropleList: me.map((person) => ({ ...person, workNumberOrTime: all })),
    workNumberOrTime: all,
    workTotalNumber: all,
    groupTeamList: sharedOut(groupTeamList, all),
  };
}

/** Who hasn't said how much, or which station has nobody. */
export function faultOf(draft: CodeReportDraft) {
  if (isShift(draft)) {
    const open = draft.groupTeamList.find(({ personId }) => !personId);
    return open && { groupTeamList: `${open.stationName} 请选择对应员工` };
  }
  const idle = !draft.isAve && draft.groupPropleList.find(({ workNumberOrTime }) => isBlank(workNumberOrTime));
  return idle ? { groupPropleList: `${idle.realName} 请输入报工数量` } : undefined;
}

export function codeReportOf(draft: CodeReportDraft, workDate: string): NewCodeReport {
  const report = reportOf(draft, workDate);
  if (!isShift(draft)) return report;
  const personList = draft.groupTeamList.map(({ personId, stationName, rate, workNumberOrTime: workNumber }) => ({
    personId,
    isLeader: true,
    workNumber,
    stationName,
    rate,
  }));
  return { ...report, personList };
}
