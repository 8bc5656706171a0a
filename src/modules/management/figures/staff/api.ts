import { bossKanban } from '@/api/BossKanbanService';
import { at, CompanyApi } from '../../parts/api';

const { get, list, all } = bossKanban;

/** Somebody who was missing, late or gone early. */
export interface Anomaly {
  faceImgUrl?: string;
  personName?: string;
  statusType: string;
  department?: string;
  days: number;
  dateRange?: string;
}

/** An open post. Older answers hold texts in place of the numbers. */
export interface Vacancy {
  positionName?: string;
  title?: string;
  priorityLevel?: string;
  urgency?: string;
  gapCount?: number | null;
  recruit?: string;
  interviewedCount?: number | null;
  interviewed?: string;
}

/** How many fit their post well, fairly or badly. */
export interface MatchLevel {
  key: string;
  /** Per cent. */
  value: number;
  count?: number;
  totalCount?: number;
}

export interface HrDashboard {
  /** The gravest ones, and how many there are altogether. */
  anomalies?: Anomaly[];
  anomalyCount?: number;
  /** Planned hours of each person. */
  workload?: { key: string; label: string; value: number }[];
  vacancies?: Vacancy[];
  matchScores?: MatchLevel[];
}

export interface MatchScorePerson {
  personId?: string;
  personName?: string;
  avatar?: string;
  finalScore?: number;
  position?: string;
  coreSkills?: string;
  experience?: string;
}

export const StaffFigureApi = {
  GetTodayIdleDetail: CompanyApi.GetTodayIdleDetail,
  GetHrDashboard: get<{ date: string; departmentId?: string }, HrDashboard | null>(at('GetHrDashboard')),
  /** All that `anomalyCount` counts. */
  GetAttendanceAnomalyPage: list<{ date: string; departmentId?: string }, Anomaly>(at('GetAttendanceAnomalyPage')),
  /** `yearMonth` is "2027-03". */
  GetMatchScorePersons: all<{ level: string; yearMonth: string }, MatchScorePerson>(at('GetMatchScorePersons')),
};
