/*
 * Declares the expense screens with their titles, the parameters they take and, for pickers and
 * forms, the type they answer with. The three records at the top serve as example parameters and
 * fit together by id. Claims, costs, trips and invoices each have their own screens, and invoice
 * screens receive the claim's costs so that they can be linked.
 */
import type { StoredInvoices } from '@/components/claims/savedInvoices';
import type { TakenInvoice } from '@/components/claims/takeInvoice';
import { route } from '@/navigation/route';
import type { FollowPlanRow } from '../plans/records';
import type { CrmExpenseClaim, CrmExpenseItem, CrmInvoiceRecord, Trip } from './records';

/**
 * Its id is the one that the example invoice and the example list of related costs name, so a
 * change here has to be made there too. Its amount equals the invoice's total.
 */
const cost: CrmExpenseItem = {
  id: 'cost-1',
  type: 1,
  expenseType: '餐费',
  amount: 386,
  date: '2026-12-28',
  planDispatchId: 'd2',
  planDispatchIdName: '恒越机电 供货条款确认',
};
/**
 * As offered by the list of trips, with a route but no id or type; `withTrips` adds both when the
 * trip joins a claim.
 */
const trip: Trip = { routeId: 's1', expenseType: '油费补贴', amount: 54.4, date: '2026-12-28', routeEnd: '恒越机电' };
const invoice: CrmInvoiceRecord = {
  id: 'invoice-1',
  typeDescription: '电子普通发票',
  number: '31865410',
  total: 386,
  date: '2026-12-28',
  checkStatus: 3,
  detailIds: ['cost-1'],
};

/** What an invoice may cover: the trips and the other costs of the open claim. */
interface Costs {
  /**
   * Fuel and other costs come as two lists, although a claim holds them together in `items`.
   */
  travelFuelChargeData?: CrmExpenseItem[];
  travelExpensesData?: CrmExpenseItem[];
  /** The ids of those that it covers. */
  relatedExpensesData?: string[];
}

/** Salespeople claim what their journeys have cost. */
export const expenseRoutes = {
  CrmMyExpensesList: route<{ tab?: string } | undefined>({
    title: '我的费用',
    // The import sits inside a function, so the screen's module is loaded when it is called and
    // not with this table.
    screen: () => import('./CrmMyExpensesList'),
  }),
  CrmMyExpensesBatchList: route({ title: '批量提交', screen: () => import('./CrmMyExpensesBatchList') }),
  CrmMyExpenseDetail: route<{ item: Pick<CrmExpenseClaim, 'id'> }>({
    title: '费用详情',
    screen: () => import('./CrmMyExpenseDetail'),
    example: { item: { id: 'expense1' } },
  }),
  CrmMyExpenseDetailForApprove: route<{ item: Pick<CrmExpenseClaim, 'id'>; isCanBeApproved?: boolean }>({
    title: '费用审批',
    screen: () => import('./CrmMyExpenseDetailForApprove'),
    example: { item: { id: 'expense4' }, isCanBeApproved: true },
  }),
  CrmMyExpenseAdd: route<{ id?: string; title?: string } | undefined>({
    title: '添加费用',
    screen: () => import('./CrmMyExpenseAdd'),
  }),
  CrmTravelCostsAdd: route<{ claimKey?: string; item?: CrmExpenseItem; title?: string } | undefined, CrmExpenseItem>({
    title: '差旅费用',
    // The second type argument is what the screen answers: here one finished cost, elsewhere a
    // list.
    screen: () => import('./CrmTravelCostsAdd'),
    example: { item: cost, title: '编辑差旅费用' },
  }),
  CrmTravelFuelChargeBatchList: route<{ travelFuelChargeData?: Trip[] } | undefined, Trip[]>({
    title: '行程油费',
    // Trips passed in are the ones already chosen. The answer is the whole new choice, not an
    // addition to it.
    screen: () => import('./CrmTravelFuelChargeBatchList'),
    example: { travelFuelChargeData: [trip] },
  }),
  CrmCustomerPlanMutilSelectList: route<
    { isMultiple?: boolean; associatedTask?: FollowPlanRow; selectedItemsForParent?: FollowPlanRow[] } | undefined,
    FollowPlanRow[]
  >({ title: '关联任务', screen: () => import('./CrmCustomerPlanMutilSelectList') }),

  // Invoices
  CrmInvoiceInfoAdd: route<
    Costs & {
      /** The key of the open claim's invoices. */
      claimKey?: string;
      /** The picture of a new one. */
      invoicePicture?: TakenInvoice;
      /**
       * An invoice that already exists, where `invoicePicture` starts a new one.
       */
      editInvoicePicture?: CrmInvoiceRecord;
      /** It belongs to one cost, whose form has opened this one. */
      isAutoAssociation?: boolean;
    },
    StoredInvoices<CrmInvoiceRecord>
  >({
    title: '发票信息',
    screen: () => import('./CrmInvoiceInfoAdd'),
    example: { editInvoicePicture: invoice, travelExpensesData: [cost] },
  }),
  CrmInvoiceInfoRelatedExpensesList: route<Costs, string[]>({
    title: '关联费用',
    // Answers ids only, the form in which an invoice names its costs in `detailIds`.
    screen: () => import('./CrmInvoiceInfoRelatedExpensesList'),
    example: { travelExpensesData: [cost], relatedExpensesData: ['cost-1'] },
  }),
  CrmInvoiceInfoDetail: route<{ editInvoicePicture: CrmInvoiceRecord }>({
    title: '发票信息',
    // `provenCost` opens it with the first invoice that covers a cost. The whole record is passed,
    // not just its id.
    screen: () => import('./CrmInvoiceInfoDetail'),
    example: { editInvoicePicture: invoice },
  }),
};
