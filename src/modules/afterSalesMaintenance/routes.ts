/*
 * Maps the names of the after-sales screens to their titles, their parameter types and the modules
 * that hold them. The `import()` stands inside a function, so a screen's module is fetched when
 * that function is called, not when this table is read. Where a screen can't open without
 * parameters, the entry also carries an `example` that fits them; the others take none or allow
 * `undefined`. The samples below serve several entries, so a changed id reaches all entries that
 * use it.
 */
import { route } from '@/navigation/route';
import type { JobStatus } from './api';
import type { RepairRequest, ServiceJob } from './records';

/**
 * Callers hand over the id alone; a screen typed with this can't count on any other field of the
 * record.
 */
type Named<Of extends { id: string }> = Pick<Of, 'id'>;
const job = { id: 'job-4' };
const receiptOf = { preData: { id: 'job-6' } };
/** What the evaluation shows of the request before anything has loaded. */
type Rated = Pick<RepairRequest, 'id' | 'billDate' | 'productName' | 'productBarCode' | 'memo'>;
/**
 * Fuller than the other samples, because the rating screens are typed to receive the date, product
 * and memo along with the id.
 */
const rated = {
  preData: { id: 'repair-9', billDate: '2027-03-09 08:12:40', productName: '空压机', memo: '排气阀漏气' },
};

/** After-sales service: reporting a broken device, repairing it, rating the repair. */
export const routes = {
  AsmLogin: route({ title: '', screen: () => import('./AsmLogin') }),

  // Reporting
  AsmRepairAppointmentAdd: route<{ preData?: Named<RepairRequest>; qrcode?: string } | undefined>({
    title: '报修',
    screen: () => import('./requests/AsmRepairAppointmentAdd'),
  }),
  AsmRepairAppointmentAddByScan: route({
    title: '录入设备',
    screen: () => import('./requests/AsmRepairAppointmentAddByScan'),
  }),
  AsmScanEquipmentCode: route<undefined, string>({
    title: '录入设备',
    screen: () => import('./parts/AsmScanEquipmentCode'),
  }),
  AsmMyRepairList: route({ title: '我的报修', screen: () => import('./requests/AsmMyRepairList') }),
  AsmMyRepairDetail: route<{ preData: Named<RepairRequest> }>({
    title: '报修详情',
    screen: () => import('./requests/AsmMyRepairDetail'),
    example: { preData: { id: 'repair-9' } },
  }),

  // Repairing
  AsmMyAssignedJobList: route<{ tab?: string } | undefined>({
    title: '我负责的工单',
    screen: () => import('./jobs/AsmMyAssignedJobList'),
  }),
  AsmMyCollaborativeJobList: route({
    title: '我协同的工单',
    screen: () => import('./jobs/AsmMyCollaborativeJobList'),
  }),
  AsmMyJobDetail: route<{ preData: Named<ServiceJob>; status: JobStatus }>({
    title: '派工单',
    // `status` travels beside `preData`, not inside it, and is required here; the collaborator's
    // screen below has the same title but takes no status.
    screen: () => import('./jobs/AsmMyJobDetail'),
    example: { preData: job, status: 4 },
  }),
  AsmMyCollaborativeJobDetail: route<{ preData: Named<ServiceJob> }>({
    title: '派工单',
    screen: () => import('./jobs/AsmMyCollaborativeJobDetail'),
    example: { preData: job },
  }),
  AsmMyAssignedJobReceiptAdd: route<{ preData: Named<ServiceJob> }>({
    title: '服务回执',
    screen: () => import('./receipt/AsmMyAssignedJobReceiptAdd'),
    example: { preData: job },
  }),
  AsmMyAssignedJobReceiptDetail: route<{ preData: Named<ServiceJob> }>({
    title: '服务回执',
    screen: () => import('./receipt/AsmMyAssignedJobReceiptDetail'),
    example: receiptOf,
  }),

  // Rating
  AsmCustomerEvaluationList: route<{ tab?: string } | undefined>({
    title: '客户评价',
    screen: () => import('./evaluation/AsmCustomerEvaluationList'),
  }),
  AsmCustomerEvaluationAdd: route<{ preData: Rated }>({
    title: '服务评价',
    screen: () => import('./evaluation/AsmCustomerEvaluationAdd'),
    example: rated,
  }),
  AsmCustomerEvaluationDetail: route<{ preData: Rated }>({
    title: '服务评价',
    screen: () => import('./evaluation/AsmCustomerEvaluationDetail'),
    example: rated,
  }),
};
