import { AppConstants } from '@/config/AppConstants';
import { companyToday } from '@/utils/companyTime';
import type { MissionPart, NewMission, Staff } from '../records';

/** A person as the form keeps them. */
export type Chosen = Staff & { id: string };

export interface PartDraft {
  person?: Chosen;
  hours: string;
  days?: [from: string, to: string];
  content: string;
}

export interface MissionDraft {
  /** A task of its own; otherwise work on a project. */
  isOwn: boolean;
  name: string;
  project?: { id: string; name: string };
  leader?: Chosen;
  start?: string;
  end?: string;
  content: string;
  parts: PartDraft[];
}

/** One person's part before anything is typed: a working day, today. */
export function newPart(person?: Chosen): PartDraft {
  const today = companyToday();
  return { person, hours: '8', days: [today, today], content: '' };
}

/** A day as an instant that lies on it in UTC as well as at the company. */
const instantOf = (day = '') => `${day}T04:00:00.000Z`;

/** Only what shows is sent: the project, or the name of a task of its own. */
export function missionBody(draft: MissionDraft): NewMission {
  const { isOwn, project, leader } = draft;
  return {
    ...(!isOwn && { projectId: project?.id }),
    name: (isOwn ? draft.name : project?.name) ?? '',
    leaderId: leader?.id ?? '',
    leaderName: leader?.realName ?? '',
    content: draft.content,
    startTime: instantOf(draft.start),
    endTime: instantOf(draft.end),
    details: draft.parts.map(({ person, hours, days, content }) => {
      const [startTime, endTime] = [instantOf(days?.[0]), instantOf(days?.[1])];
      return {
        dispatchId: person?.id ?? '',
        dispatchName: person?.realName ?? '',
        maxNumber: hours,
        dateRangeTime: [startTime, endTime],
        startTime,
        endTime,
        content,
      };
    }),
    isIssued: true,
  };
}

/** Whether a part still waits for the leader's word. */
export const isWaiting = ({ auditStatus }: Pick<MissionPart, 'auditStatus'>) => !auditStatus;

/** The part that is looked at stands first; the others keep their order. */
export const withFirst = (parts: readonly MissionPart[], id?: string) =>
  parts.toSorted((one, other) => Number(other.id === id) - Number(one.id === id));

/** What the leader reads to pass a part. */
export const auditCode = (id: string) => AppConstants.PMS_SPECIAL_TASK_AUDIT + JSON.stringify({ id });
