import { client } from '@/api/client';
import type { AttendancePerson } from '@/api/KQTypes';
import type { DepartmentNode } from '@/utils/people';

/** A department's day. */
export interface TeamDay {
  shouldArriveCount: number;
  actualArriveCount: number;
  operatorList: TeamMember[];
}

export interface TeamMember extends AttendancePerson {
  checkInTime?: string;
  checkOutTime?: string;
  /** Late or left early by so much. */
  minutes?: number;
  status: string;
}

type Count = { count: number };

/** A department's day in figures: who came, which applications wait, and how the members stand. */
export interface TeamFigures {
  actualArriveCount: number;
  shouldArriveCount: number;
  overtimeBillCount: number;
  freeCount: number;
  outBillCount: number;
  repairBillCount: number;
  leaveBillCount: number;
  lateCount?: Count;
  earlyCount?: Count;
  abnormalCount?: Count;
  leaveCount?: Count;
  outCount?: Count;
  overtimeCount?: Count;
}

/** A member of a team, as their leader sees them on a day. */
export interface MemberRecord {
  id?: string;
  userGuid: string;
  userName: string;
  phoneNumber?: string;
  depName?: string;
  headImg?: string | null;
  /** Who keeps the member's special tasks: 1 project management, 2 the CRM, for people who sell. */
  source?: number;
  crmUserGuid?: string;
  userStatus?: number;
  /** What explains the status. */
  statusDetail?: string;
  /** Days attended; only in the ranking. */
  days?: number;
}

/** A stretch of a member's day. */
export interface DayTime {
  type: 'work' | 'away' | 'overtime' | 'missing';
  label: string;
  minutes: number;
}

/** Level 1 is a hint; any other is serious. */
export interface Warning {
  msgLevel: number;
  userName: string;
  message: string;
}

/** Status 0 is done, 1 under way, any other not begun. */
export interface TaskItem {
  taskJobName: string;
  taskJobStartTime?: string;
  taskJobStatus: number;
}

/** Yuan, and what the amount compares to. */
export interface CostItem {
  label: string;
  amount: number;
  compare?: string;
}

/** What a member's day holds beside the punches; a list that is missing is empty. */
export interface MemberDay {
  times?: DayTime[];
  warnings?: Warning[];
  tasks?: TaskItem[];
  costs?: CostItem[];
}

export interface CurrentProject {
  projectName: string;
  userName?: string;
  /** Per cent. */
  projectSchedule?: number;
}

const { get, list, all } = client();
const at = (action: string) => `/api/Attendance/${action}`;

type MemberOnDay = { userGuid: string; checkTime: string };
/** The members of a department on a day, narrowed down by name and status. */
type MemberQuery = { date: string; depId: string; userName?: string; userStatus?: number };

/** The day of those whom somebody leads. */
export const TeamDayApi = {
  TeamKaoQinInfo: get<{ date: string; depId: string | null }, TeamDay | null>(at('TeamKaoQinInfo')),
  TeamGetDepartmentTree: all<{ tenantId: string }, DepartmentNode>(at('TeamGetDepartmentTree')),
  TeamManageKaoQinDataInfo: get<{ date: string; depId: string }, TeamFigures | null>(at('TeamManageKaoQinDataInfo')),
  TeamManageUserList: list<MemberQuery, MemberRecord>(at('TeamManageUserList')),
  /** The same members by the days on which they came. */
  TeamManageUserRanking: list<MemberQuery, MemberRecord>(at('TeamManageUserRanking')),
  /** Nothing for somebody who has left. */
  TeamManageUserForDayInfo: get<MemberOnDay, MemberDay | null>(at('TeamManageUserForDayInfo')),
  TeamManageUserForWaitAuditInfo: all<MemberOnDay, { typeName: string; billDate: string }>(
    at('TeamManageUserForWaitAuditInfo'),
  ),
  TeamManageUserForProjectInfo: all<MemberOnDay, CurrentProject>(at('TeamManageUserForProjectInfo')),
};
