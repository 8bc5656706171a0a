import { total } from '@/components/form/rows';
import { asItCame } from '@/utils/normalized';
import type { PickedPerson } from '@/utils/people';
import { told } from '@/utils/told';
import type { Filled } from '../parts/filled';
import { idleFault, type Worker } from '../parts/team';
import { PIECES, type Typed } from '../records';
import { isBlank, type JobDraft, reportOf, stepTypeOf } from './job';
import type { BarCodeInfo, BarCodeItem, NewCodeReport, Station, WorkGroup } from './records';

/** How a job is shared out: each reports for themselves, a team in average, or the stations of a shift by their rates. */
export const EACH = 1;
export const AVERAGE = 2;
export const SHIFT = 3;

export interface CodeReportDraft extends JobDraft, Filled {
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

/** Whether the stations' figures have decimals: of pieces only where the rates divide one. */
export const hasParts = (draft: CodeReportDraft) =>
  stepTypeOf(draft) !== PIECES ||
  sharedOut(draft.groupTeamList, draft.workTotalNumber).some(({ workNumberOrTime }) => Number(workNumberOrTime) % 1);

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

/**
 * Those who came new share what the others have left of the job. Where nothing is left, such as after a scan that gave
 * all of it to the user, everybody shares the whole.
 */
export function withShares(people: Worker[], { maxNumber, stepType }: BarCodeInfo): Worker[] {
  const isNew = ({ workNumberOrTime }: Worker) => isBlank(workNumberOrTime);
  const left = maxNumber - total(people, 'workNumberOrTime');
  const sharing = people.filter((person) => left <= 0 || isNew(person));
  if (!people.some(isNew)) return people;
  // Pieces stay whole, and what is measured has two decimals.
  const parts = stepType === PIECES ? 1 : 100;
  const upTo = (place: number) =>
    Math.floor((Math.round((left > 0 ? left : maxNumber) * parts) * place) / sharing.length);
  return people.map((person) => {
    const place = sharing.indexOf(person);
    if (place < 0) return person;
    return { ...person, workNumberOrTime: (upTo(place + 1) - upTo(place)) / parts || undefined };
  });
}

const sharedAnew = (people: Worker[], job: BarCodeInfo) =>
  withShares(
    people.map((person) => ({ ...person, workNumberOrTime: undefined })),
    job,
  );

/** Those who stay share the whole anew after somebody left, unless somebody has changed a share: then nothing. */
export function sharesWithout(people: Worker[], before: Worker[], job: BarCodeInfo) {
  const proposed = sharedAnew(before, job);
  const isTouched = before.some(
    ({ workNumberOrTime }, place) => workNumberOrTime !== proposed[place]?.workNumberOrTime,
  );
  return people.length < before.length && !isTouched ? sharedAnew(people, job) : undefined;
}

/** Who hasn't said how much, or which station has nobody. */
export function faultOf(draft: CodeReportDraft) {
  if (isShift(draft)) {
    const line = draft.groupTeamList.findIndex(({ personId }) => !personId);
    const open = draft.groupTeamList[line];
    return (
      open && { groupTeamList: { line, cell: 'workNumberOrTime', text: told`${open.stationName} 请选择对应员工` } }
    );
  }
  return idleFault(draft, ({ workNumberOrTime }) => isBlank(workNumberOrTime), ' 请输入报工数量');
}

export function codeReportOf(draft: CodeReportDraft, workDate: string): NewCodeReport {
  const report = reportOf(draft, workDate);
  if (!isShift(draft)) return report;
  const personList = draft.groupTeamList.map((station) => {
    const { personId, stationName, rate, workNumberOrTime: workNumber } = asItCame(station);
    return { personId, isLeader: true, workNumber, stationName, rate };
  });
  return { ...report, personList };
}
