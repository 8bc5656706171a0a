/*
 * Declares the screens for bar-code reports, their audit, the schedule and the pay sheets under
 * the names by which they are opened. The first type argument is what a screen is opened with, the
 * second what a choosing screen hands back. Each `screen` is a function around a dynamic import,
 * so a screen's code is loaded only when that function is called.
 */
import { route } from '@/navigation/route';
import type { BarCodeItem, ListedReport, Station, WorkGroup } from './records';

/**
 * Only `workId` is required. A list can pass its whole row, from which loadReport fills in what
 * the report itself doesn't tell.
 */
interface OfReport {
  item: ListedReport;
}

/** Work reports by bar code, on a back end of their own. */
export const barCodeRoutes = {
  RWReportingWorkAdd: route({ title: '扫码报工', screen: () => import('./RWReportingWorkAdd') }),
  RWBdCodeSelect: route<{ selectedBdCodeItem?: BarCodeItem; barCodeList?: BarCodeItem[] } | undefined, BarCodeItem>({
    title: '选择版单',
    screen: () => import('./RWBdCodeSelect'),
    example: {
      barCodeList: [
        { id: '111', bdCode: 'F210-A01', barCode: '2027000001118' },
        { id: '121', bdCode: 'F210-A02', barCode: '2027000001217' },
      ],
    },
  }),
  RWWorkGroupSelect: route<{ selectedGroupItem?: WorkGroup } | undefined, WorkGroup & { stations: Station[] }>({
    title: '选择班组',
    // The stations come back together with the group, since a shift's total can't be shared out
    // without their rates.
    screen: () => import('./RWWorkGroupSelect'),
  }),
  RWDeptTree: route<{ station: Station }, Station>({
    title: '选择部门',
    // A station goes in and a station comes back. The example has no `personId` yet, and faultOf
    // refuses a shift's report while any station lacks one.
    screen: () => import('./RWDeptTree'),
    example: { station: { stationName: '压装', rate: 70 } },
  }),
  RWReportingWorkAddByAudit: route({ title: '扫码派报审', screen: () => import('./RWReportingWorkAddByAudit') }),

  /** `Permission` goes on to the server as it comes. */
  RWReportingWorkAuditList: route<{ Permission?: number } | undefined>({
    title: '扫码报工审批',
    screen: () => import('./RWReportingWorkAuditList'),
  }),
  RWReportingWorkAuditListDetail: route<OfReport>({
    title: '审批报工',
    screen: () => import('./RWReportingWorkAuditListDetail'),
    example: { item: { workId: '1' } },
  }),
  RWReportingWorkApprovalRecordsList: route<{ day?: string } | undefined>({
    title: '扫码审批记录',
    screen: () => import('./RWReportingWorkApprovalRecordsList'),
  }),
  RWReportingWorkMyRecordsList: route<{ day?: string } | undefined>({
    title: '我的扫码报工',
    screen: () => import('./RWReportingWorkMyRecordsList'),
  }),
  /** Nobody audits their `own` report. */
  RWReportingWorkApprovalRecordDetail: route<OfReport & { own?: boolean }>({
    title: '报工详情',
    // The module is named differently from the route, so renaming one doesn't rename the other.
    screen: () => import('./RWReportingWorkRecordDetail'),
    example: { item: { workId: '5' } },
  }),

  RWProductionSchedule: route({ title: '生产进度', screen: () => import('./RWProductionSchedule') }),
  RWPaySheetList: route({ title: '工资条', screen: () => import('./RWPaySheetList') }),
};
