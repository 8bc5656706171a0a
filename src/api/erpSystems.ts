import { AppEventNames } from '@/events/app';
import { erpIdentity } from './erpIdentity';
import { sideSystem } from './sideSystem';

/** The back ends that share the ERP identity, each with its sign-in. */

export const crmSystem = sideSystem({
  name: '客户系统',
  identity: erpIdentity,
  route: 'CrmLogin',
  overdue: AppEventNames.CRM_TOKEN_OVER_DUE,
});

export const projectSystem = sideSystem({
  name: '项目系统',
  identity: erpIdentity,
  route: 'PMLogin',
  overdue: AppEventNames.PM_TOKEN_OVER_DUE,
});

export const afterSalesSystem = sideSystem({
  name: '售后系统',
  identity: erpIdentity,
  route: 'AsmLogin',
  overdue: AppEventNames.AFTER_SALES_MAINTENANCE_TOKEN_OVER_DUE,
});

export const expenseSystem = sideSystem({
  name: '报销系统',
  identity: erpIdentity,
  route: 'ErpLogin',
  overdue: AppEventNames.ERP_TOKEN_OVER_DUE,
});
