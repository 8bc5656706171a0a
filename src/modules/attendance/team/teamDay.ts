import { KQApiService } from '@/api/KQApiService';
import type { TeamTenant } from '@/api/KQTypes';
import { many } from '@/utils/many';
import type { DepartmentNode } from '@/utils/people';
import { TeamDayApi, type TeamFigures } from './api';

/** The tenant whose team is shown at first: the last one of the group's own, else the first. */
export const teamTenant = (tenants: TeamTenant[]) =>
  tenants.findLast(({ tenantName }) => tenantName?.includes('Tovan')) ?? tenants[0];

/** The departments of a tree in one list, each before those below it. */
const flat = (nodes: DepartmentNode[]): DepartmentNode[] =>
  nodes.flatMap(({ children, ...department }) => [department, ...flat(many(children))]);

/** The tenants whose people somebody leads, and the departments of one of them. */
export async function loadTeam(chosen?: TeamTenant) {
  const tenants = await KQApiService.GetTeamTenantList();
  const tenant = chosen ?? teamTenant(tenants);
  const tree = tenant && (await TeamDayApi.TeamGetDepartmentTree({ tenantId: tenant.tenantId }));
  return { tenants, tenant, departments: flat(many(tree)) };
}

/** A department's day in figures. */
export const loadFigures = (depId: string, date: string): Promise<TeamFigures | null> =>
  TeamDayApi.TeamManageKaoQinDataInfo({ date, depId });
