/*
 * Declares the screens of the expense module: their titles, what they are opened with and, for
 * pickers and editors, what they hand back. Screens are imported only when asked for, so this
 * table can be loaded without them. Other files reach a screen by its key here, as the loan list
 * does with CostBorrowDetail, so renaming a key means changing those calls as well. Routes that
 * can't be opened without params carry an example of them; the others have none.
 */
import { route } from '@/navigation/route';
import type { PickedPerson } from '@/utils/people';
import type { Choice, sources } from './choices';
import type { Expense, Invoice, Mileage } from './records';

/**
 * Shared by two routes, so signing in and changing the account use the same screen.
 */
const signIn = () => import('./CostConnection');
/** They stand side by side, with a bar to change between them. */
const tabs = () => import('./ExpenseTabs');

/** Noting expenses, claiming them together, borrowing money. */
export const routes = {
  ErpReimbursementOverview: route({ title: '费控报销', screen: tabs }),
  ExpenseTabs: route({ title: '费控报销', screen: tabs }),
  ExpenseHomeTab: route({ title: '报销概览', screen: tabs }),
  CostConnection: route({ title: '报销登录', screen: signIn }),
  /** The same, to go on with another account. */
  CostAccountSwitch: route({ title: '报销登录', screen: signIn }),
  ExpenseSelector: route<{ field: keyof typeof sources; chosen?: Choice }, Choice>({
    title: '',
    // The field picks one of the lists in sources, which lets a single screen serve projects,
    // accounts, currencies and more. The second type above is the choice it returns.
    screen: () => import('./ExpenseSelector'),
    example: { field: 'project' },
  }),
  CostOperators: route<{ many?: boolean; chosen?: PickedPerson[] } | undefined, PickedPerson[]>({
    title: '协同人员',
    // Opened without params or with the people already chosen; an array comes back even where many
    // is not set.
    screen: () => import('./CostOperators'),
  }),

  // Expenses
  ExpenseBookTab: route({ title: '我的账本', screen: tabs }),
  ExpenseBookPicker: route<
    {
      /**
       * Required even for a claim that holds nothing yet, which passes an empty list.
       */
      chosen: Expense[];
      /** Those that have just left the claim: the book has them again only once it is saved. */
      removed?: Expense[];
    },
    Expense[]
  >({
    title: '账本导入',
    screen: () => import('./expenses/ExpenseBookPicker'),
    example: { chosen: [] },
  }),
  ExpenseEditor: route<{ id?: string; type?: string }, Expense>({
    title: '记一笔',
    // Hands back the expense, whereas ExpenseDetail below declares no result.
    screen: () => import('./expenses/ExpenseEditor'),
    example: { id: 'e15' },
  }),
  ExpenseDetail: route<{ expenseId: string }>({
    title: '费用详情',
    screen: () => import('./expenses/ExpenseDetail'),
    example: { expenseId: 'e15' },
  }),
  InvoiceEditor: route<{ invoice?: Invoice; taken?: string[]; currency?: string; total?: string }, Invoice>({
    title: '发票信息',
    // Every param may be left out, but the object itself may not, hence the empty example.
    screen: () => import('./expenses/InvoiceEditor'),
    example: {},
  }),
  MileagePicker: route<{ chosen: Mileage[] }, Mileage[]>({
    title: '选择里程补贴',
    // Takes and returns whole trips rather than ids, so the caller has their sums at hand.
    screen: () => import('./expenses/MileagePicker'),
    example: { chosen: [] },
  }),
  ExpenseAllocation: route<{ mileages: Mileage[] }>({
    title: '项目分摊',
    // Unlike the picker above, this declares no result: trips go in and nothing comes back.
    screen: () => import('./expenses/ExpenseAllocation'),
    example: { mileages: [{ id: '1', subsidyAmount: 30.88 }] },
  }),

  // Claims
  ExpenseDocumentsTab: route<{ kind?: 'personal' | 'corporate' | 'borrow' } | undefined>({
    title: '我的单据',
    screen: tabs,
  }),
  DocumentEditor: route<{ documentId?: string; expenseIds?: string[]; reimburseType?: number }>({
    title: '编辑单据',
    // Here reimburseType is a number, as in Order, where 0 pays the applicant and 1 somebody else.
    screen: () => import('./claims/DocumentEditor'),
    example: { expenseIds: ['e15'] },
  }),
  DocumentDetail: route<{ documentId: string }>({
    title: '单据详情',
    screen: () => import('./claims/DocumentDetail'),
    example: { documentId: 'o7' },
  }),
  ExpenseApprovalsTab: route({ title: '费用审批', screen: tabs }),
  /** With a task the claim waits for this person's word. */
  ApprovalDetail: route<{ approvalInstanceId: string; approvalTaskId?: string }>({
    title: '报销审批',
    // Opened by the approval's id, not by the claim's as DocumentDetail is.
    screen: () => import('./claims/ApprovalDetail'),
    example: { approvalInstanceId: '11' },
  }),

  // Loans
  CostBorrowEditor: route({ title: '新建借款单', screen: () => import('./loans/CostBorrowEditor') }),
  CostBorrowDetail: route<{ borrowId: string }>({
    title: '借款详情',
    // The screen passes borrowId on to the service as id; the list fills it with the row's id.
    screen: () => import('./loans/CostBorrowDetail'),
    example: { borrowId: 'loan3' },
  }),
};
