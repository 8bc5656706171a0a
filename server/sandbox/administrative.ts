/*
 * Seeds five sample office requests for a company and serves the caller's own requests of one
 * business type, a page at a time. Dates are worked out from the current day and the "days ago"
 * number of each sample. The single route first checks that the applicant asked for is the caller,
 * then filters through the collection's `page` and adds the number of pages to the answer.
 */
import dayjs from 'dayjs';
import { collection } from './collection';
import { allow, backEnd } from './sandbox';

/** Requests for a car, a seal or office supplies, on the management back end. */
export interface AdministrativeRequest {
  id: string;
  applicationId: string;
  applicationNo: string;
  applicantId: string;
  title: string;
  businessType: string;
  businessTypeText: string;
  status: string;
  currentNode: string;
  submittedTime: string;
}

const names: Record<string, string> = { VEHICLE: '用车申请', SEAL: '用章申请', OFFICE_SUPPLY: '用品申请' };
const samples: [type: string, title: string, status: string, node: string, daysAgo: number][] = [
  ['VEHICLE', '接待审核老师，往返机场', 'IN_APPROVAL', 'ADMIN_REVIEW', 1],
  ['VEHICLE', '送样品到昆山', 'REJECTED', 'DEPARTMENT_REVIEW', 9],
  ['SEAL', '年度检测服务合同', 'APPROVED', 'BOSS_REVIEW', 4],
  ['SEAL', '供应商保密协议', 'RETURNED', 'LEGAL_REVIEW', 12],
  ['OFFICE_SUPPLY', '打印纸 5 箱', 'COMPLETED', 'ADMIN_REVIEW', 20],
];

/**
 * Ids count from 1 in the order of the samples, and the same number ends the application number:
 * the third sample gets id 3 and a number ending in -3, dated four days back. All five belong to
 * account 20418.
 */
export const administrativeRequests = collection<AdministrativeRequest>('administrativeRequest', (company) =>
  samples.map(([businessType, title, status, currentNode, daysAgo], index) => ({
    id: String(index + 1),
    applicationId: String(index + 1),
    applicationNo: `XZ-${dayjs().subtract(daysAgo, 'day').format('YYMMDD')}-${index + 1}`,
    applicantId: company.guidOf('20418'),
    title,
    businessType,
    businessTypeText: names[businessType] ?? '',
    status,
    currentNode,
    submittedTime: dayjs().subtract(daysAgo, 'day').format('YYYY-MM-DD HH:mm:ss'),
  })),
);

/** Its answers have no envelope. */
const kanban = backEnd('kanban', { wrap: (data) => data ?? null });

kanban.get(
  '/mobilemasterapi/approval/applications/mine',
  'applicantId businessType pageNum pageSize',
  ({ company, me, args }) => {
    allow(args.applicantId === me.userGuid);
    const { rows, total } = administrativeRequests(company).page(
      args,
      ({ applicantId, businessType }) => applicantId === me.userGuid && businessType === args.businessType,
    );
    // None found gives 0 pages; two vehicle requests at a page size of 1 give 2.
    const pages = Math.ceil(total / Number(args.pageSize));
    return { records: rows, current: Number(args.pageNum), pages, total };
  },
);
