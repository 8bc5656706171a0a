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

/** The tenants whose people somebody leads, and the one that is shown. */
export async function loadTenants(chosen?: TeamTenant) {
  const tenants = await KQApiService.GetTeamTenantList();
  return { tenants, tenant: chosen ?? teamTenant(tenants) };
}

export const loadDepartments = async (tenant?: TeamTenant) =>
  flat(many(tenant && (await TeamDayApi.TeamGetDepartmentTree({ tenantId: tenant.tenantId }))));

/** A department's day in figures. */
export const loadFigures = (depId: string, date: string): Promise<TeamFigures | null> =>
  TeamDayApi.TeamManageKaoQinDataInfo({ date, depId });
