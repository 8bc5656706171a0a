import type { TeamTenant } from '@/api/KQTypes';

/** The tenant whose team the home shows: the last one of the group's own, else the first. */
export const teamTenant = (tenants: TeamTenant[]) =>
  tenants.findLast(({ tenantName }) => tenantName?.includes('Tovan')) ?? tenants[0];
