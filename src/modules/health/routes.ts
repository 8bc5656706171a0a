/*
 * Describes the screens of the health module: for each name a title, the type of its params where
 * it takes some, and how to get its component. Every `screen` is a function around `import()`, so
 * a screen's code is fetched only when that function is called. The applicant's and the approver's
 * detail share `ReturnParams`, so a change there touches both.
 */
import { AppConfig } from '@/config/AppConfig';
import { route } from '@/navigation/route';
import type { PageParams } from '@/web/bridge';
import type { ReturnKey } from './api';
import type { CheckedPerson } from './check/person';

interface ReturnParams {
  /**
   * Only a key to load the record by; as the examples below show, an id is enough.
   */
  item: ReturnKey;
  /**
   * The applicant's list pushes `item` alone, while the approver's list adds a title that holds
   * the person's name.
   */
  title?: string;
}

/** Health checks at the gate, and the return to work. */
export const routes = {
  // Checking people at the gate
  HealthMonitoringHome: route({ title: '健康检测', screen: () => import('./check/HealthMonitoringHome') }),
  WorkerStateReport: route<{ infoItem?: CheckedPerson; address?: string }>({
    title: '健康检测',
    screen: () => import('./check/WorkerStateReport'),
    example: { infoItem: { id: '1', realName: '林晓梅', userNo: '20418', departmentTitle: '装配三车间' } },
  }),

  // What was found
  HealthMonitoringApplyList: route({ title: '检测记录', screen: () => import('./records/HealthMonitoringApplyList') }),
  HealthMonitoringAuditList: route({ title: '检测记录', screen: () => import('./records/HealthMonitoringAuditList') }),
  MonitoringPlatform: route<PageParams | undefined>({
    title: '检测平台',
    page: AppConfig.STATISTICAL_URL,
    screen: () => import('./records/MonitoringPlatform'),
  }),

  // Returning to work
  ReturnWorkApplyList: route({ title: '我的返岗单', screen: () => import('./returns/ReturnWorkApplyList') }),
  ReturnWorkApplyDetail: route<ReturnParams>({
    title: 'attendance.return_work_order',
    screen: () => import('./returns/ReturnWorkApplyDetail'),
    example: { item: { id: '35' } },
  }),
  ReturnWorkAuditList: route({ title: '我的审批', screen: () => import('./returns/ReturnWorkAuditList') }),
  ReturnWorkAuditDetail: route<ReturnParams>({
    title: 'attendance.return_work_order',
    screen: () => import('./returns/ReturnWorkAuditDetail'),
    example: { item: { id: '34' } },
  }),
};
