/*
 * Maps the name of each screen to its title, its lazily imported page and the types that go in and
 * out. The first type argument is what a screen is opened with, the second what it answers to the
 * one that asked; a screen without the second gives no answer. `useScreen` and `useAnswer` in the
 * pages name these same keys, and so does the menu, so renaming one means changing them together.
 * Each route whose params can't be left out carries an `example` built from the sample records
 * below.
 */
import type { StoredInvoices } from '@/components/claims/savedInvoices';
import type { TakenInvoice } from '@/components/claims/takeInvoice';
import { route } from '@/navigation/route';
import type { DepartmentNode } from '@/utils/people';
import type { ErpPerson } from './api';
import type { AuditProxy } from './delegation/api';
import type { DocumentRow, ErpInvoice, ExpenseLine, Relation } from './records';

/**
 * A trip's `mileage` is in kilometres; alone in `RelationRows` this one reads "1 段 · 38.6 公里".
 */
const trip: Relation = {
  type: 3,
  relationId: '1',
  relationName: '昆山华阳模具',
  planDispatchIdName: '昆山华阳模具',
  date: '2026-12-28',
  routeStart: '启衡精密',
  routeEnd: '昆山华阳模具',
  mileage: 38.6,
};
/**
 * Here `mileage` is in hours: 13:30 to 16:30 gives 3. Type 5 is what `fieldWorkRelation` assigns
 * to an outing.
 */
const fieldWork: Relation = {
  type: 5,
  relationId: 'bill-1',
  relationName: 'WQ20261228001',
  name: '昆山华阳模具',
  billDate: '2026-12-28',
  date: '2026-12-28 13:30',
  endDate: '2026-12-28 16:30',
  mileage: 3,
  memo: '确认夹具尺寸',
};
/**
 * Its total equals the amount of the sample cost, which names this invoice.
 */
const invoice: ErpInvoice = {
  id: 'erpInvoice1',
  typeDescription: '电子普通发票',
  number: '31865410',
  date: '2026-12-28',
  total: 386,
};
/**
 * Uses the stored form of relations, `expenseRelationInfos`, and holds field work and a trip, so
 * both meanings of `mileage` occur in it.
 */
const line: ExpenseLine = {
  date: '2026-12-28',
  expenseType: '餐费',
  expenseTypeCode: '00100003',
  belongerId: '1',
  belongerName: '陈志远',
  amount: 386,
  city: '浙江省 杭州市',
  memo: '与客户商谈供货条款',
  expenseRelationInfos: [fieldWork, trip],
  invoiceDtos: [invoice],
};

/**
 * `deptId` is needed besides the name: the employee page compares it with the open department.
 */
type NamedPerson = Pick<ErpPerson, 'id' | 'realName' | 'deptId'>;

/** Staff claim what their work has cost; approvers decide, or hand that over for a while. */
export const routes = {
  ErpLogin: route({ title: '', screen: () => import('./ErpLogin') }),

  // Documents
  ErpMyReimbursementList: route<{ tab?: string } | undefined>({
    title: '我的报销',
    // The import sits in a function, here as in the other routes, so a page's module is requested
    // when that function is called and not when this table loads.
    screen: () => import('./documents/ErpMyReimbursementList'),
  }),
  ErpReimbursementAuditList: route({
    title: '报销审批',
    screen: () => import('./documents/ErpReimbursementAuditList'),
  }),
  ErpMyReimbursementAdd: route<{ preData?: Pick<DocumentRow, 'id'> } | undefined>({
    title: '新建报销',
    screen: () => import('./documents/ErpMyReimbursementAdd'),
  }),
  ErpMyReimbursementDetail: route<{ preData: Pick<DocumentRow, 'id'> & Partial<DocumentRow> }>({
    title: '报销详情',
    // Only the id is required of `preData`; whatever else the list row knows may come along.
    screen: () => import('./documents/ErpMyReimbursementDetail'),
    example: { preData: { id: 'document2', auditStatus: 1 } },
  }),
  ErpReimbursementAuditDetail: route<{ preData: Pick<DocumentRow, 'id'> & Partial<DocumentRow> }>({
    title: '报销详情',
    screen: () => import('./documents/ErpReimbursementAuditDetail'),
    example: { preData: { id: 'document2' } },
  }),
  ErpReimbursementAuditDetailApprove: route<{ preData: Pick<DocumentRow, 'id'> & Partial<DocumentRow> }>({
    title: '报销审批',
    screen: () => import('./documents/ErpReimbursementAuditDetailApprove'),
    example: { preData: { id: 'document2' } },
  }),

  // The costs of a document, and their invoices. `claimKey` is the key of the open document's invoices.
  ErpExpenseAdd: route<{ claimKey?: string; preData?: ExpenseLine } | undefined, ExpenseLine>({
    title: '费用',
    // The answer is the whole cost, not an id.
    screen: () => import('./costs/ErpExpenseAdd'),
  }),
  ErpExpenseDetail: route<{ preData: ExpenseLine }>({
    title: '费用详情',
    screen: () => import('./costs/ErpExpenseDetail'),
    example: { preData: line },
  }),
  ErpInvoiceInfoAdd: route<
    { claimKey?: string; invoiceDtos?: ErpInvoice[]; invoicePicture?: TakenInvoice; editInvoicePicture?: ErpInvoice },
    StoredInvoices<ErpInvoice>
  >({
    title: '发票信息',
    screen: () => import('./costs/ErpInvoiceInfoAdd'),
    example: { editInvoicePicture: invoice },
  }),
  ErpInvoiceInfoDetail: route<{ preData: ErpInvoice }>({
    title: '发票信息',
    screen: () => import('./costs/ErpInvoiceInfoDetail'),
    example: { preData: invoice },
  }),

  // What they belong to
  ErpAssociatedTaskSelectedList: route<{ chosen?: Relation } | undefined, Relation | undefined>({
    title: '关联业务',
    // An answer of `undefined` is meaningful: the button "不关联" gives it, and the asking screen
    // must take it as belonging to nothing.
    screen: () => import('./related/ErpAssociatedTaskSelectedList'),
  }),
  ErpSignlnfoSelectedList: route<{ preData?: Relation[] } | undefined, Relation[]>({
    title: '选择行程',
    screen: () => import('./related/ErpSignlnfoSelectedList'),
  }),
  ErpAllOutInfoSeletedList: route<{ isMultiSelect?: boolean; preData?: Relation[] } | undefined, Relation[]>({
    title: '外勤记录',
    // The answer is a list even without `isMultiSelect`, and an empty one removes the relation.
    screen: () => import('./related/ErpAllOutInfoSeletedList'),
  }),
  ErpAllOutInfoAssociatedDetail: route<{ preData: Relation }>({
    title: '外勤记录',
    screen: () => import('./related/ErpAllOutInfoAssociatedDetail'),
    example: { preData: fieldWork },
  }),
  ErpServiceDispatchOrderDetail: route<{ preData: Pick<Relation, 'relationId'> }>({
    title: '派工单',
    // The id suffices because the page loads the order itself.
    screen: () => import('./related/ErpServiceDispatchOrderDetail'),
    example: { preData: { relationId: 'job-2' } },
  }),
  ErpSignlnfoDetail: route<{ preData: Relation[] }>({
    title: '行程',
    screen: () => import('./related/ErpSignlnfoDetail'),
    example: { preData: [trip] },
  }),
  ErpTravelPathList: route<{ preData: Pick<ExpenseLine, 'belongerId' | 'date' | 'endDate'> }>({
    title: '行程轨迹',
    // With an empty `belongerId` and no `endDate` the example asks for one's own trips on that
    // single day.
    screen: () => import('./related/ErpTravelPathList'),
    example: { preData: { belongerId: '', date: '2026-12-28' } },
  }),

  // People and departments
  ErpDepartmentTreePage: route<{ selectedPersonItem?: NamedPerson } | undefined, ErpPerson>({
    title: '选择部门',
    // The answer is a person, although the page shows departments: it is passed on from
    // `ErpEmployeeSelectionPage`.
    screen: () => import('./people/ErpDepartmentTreePage'),
  }),
  ErpEmployeeSelectionPage: route<
    {
      /**
       * Left out, the request goes without a department's id.
       */
      selectedDept?: DepartmentNode;
      /**
       * Shown as chosen only if it has no `deptId` or that of the selected department.
       */
      selectedPersonItem?: NamedPerson;
      /** The id of somebody who isn't offered. */
      without?: string;
    },
    ErpPerson
  >({
    title: '选择人员',
    screen: () => import('./people/ErpEmployeeSelectionPage'),
    example: { selectedDept: { id: 'D2', text: '销售一部' } },
  }),
  ErpDepartmentSelectPage: route<{ preData?: DepartmentNode } | undefined, DepartmentNode>({
    title: '选择部门',
    // Unlike the tree page above, this one answers with the department node itself.
    screen: () => import('./people/ErpDepartmentSelectPage'),
  }),

  // Handing approvals over
  ErpTemporaryAuthList: route({ title: '临时授权', screen: () => import('./delegation/ErpTemporaryAuthList') }),
  ErpTemporaryAuthAdd: route<{ preData?: Pick<AuditProxy, 'id'> } | undefined>({
    title: '新建授权',
    // Only the id is promised here, so the page can't count on the other fields of an
    // authorisation.
    screen: () => import('./delegation/ErpTemporaryAuthAdd'),
  }),
};
