import { bossKanban } from '@/api/BossKanbanService';
import { at, CompanyApi } from '../../parts/api';
import type { Raw } from '../../parts/values';

const { get, load, all } = bossKanban;

/** Some of the projects: how many, and what share of all. */
export interface ProjectShare {
  name: string;
  value: number;
  percent?: number;
}
export interface ProjectDashboard {
  totalCount?: number;
  totalAmount?: number | string;
  overdueCount?: number;
  overdueAmount?: number | string;
  category?: ProjectShare[];
  classified?: ProjectShare[];
  status?: ProjectShare[];
  warnings?: { key: string; title: string; count: number }[];
}

/** A person with the days of a week. */
export interface PersonnelDay extends Raw {
  dailyStatusList: Raw[];
}

interface PersonnelQuery {
  startDate: string;
  endDate: string;
  deptId?: string;
  /** Those of all projects in one state. */
  statusCode?: string;
  projectId?: string;
}

export const ProjectFigureApi = {
  GetProjectMobileStatusList: CompanyApi.GetProjectMobileStatusList,
  GetProjectDashboard: load<Raw | null>(at('GetProjectDashboard')),
  /** `month` is "2027-03". */
  GetProjectInvestment: get<{ month: string }, unknown>(at('GetProjectInvestment')),
  GetPersonnelCalendar: all<PersonnelQuery, Raw>(at('GetPersonnelCalendar')),
};
