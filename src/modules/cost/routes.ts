import type { PickedPerson } from '@/api/people';
import { route } from '@/navigation/route';
import type { Choice, sources } from './choices';
import type { Expense, Invoice, Mileage } from './records';

const signIn = () => import('./CostConnection');

/** Noting expenses, claiming them together, borrowing money. */
export const routes = {
  ErpReimbursementOverview: route({ title: '费控报销', screen: () => import('./ErpReimbursementOverview') }),
  CostConnection: route({ title: '报销登录', screen: signIn }),
  /** The same, to go on with another account. */
  CostAccountSwitch: route({ title: '报销登录', screen: signIn }),
  ExpenseSelector: route<{ field: keyof typeof sources }, Choice>({
    title: '请选择',
    screen: () => import('./ExpenseSelector'),
    example: { field: 'project' },
  }),
  CostOperators: route<{ many?: boolean; chosen?: PickedPerson[] } | undefined, PickedPerson[]>({
    title: '协同人员',
    screen: () => import('./CostOperators'),
  }),

  // Expenses
  ExpenseBookTab: route({ title: '我的账本', screen: () => import('./expenses/ExpenseBookTab') }),
  ExpenseBookPicker: route<{ chosen: Expense[] }, Expense[]>({
    title: '账本导入',
    screen: () => import('./expenses/ExpenseBookPicker'),
    example: { chosen: [] },
  }),
  ExpenseEditor: route<{ id?: string; type?: string }, Expense>({
    title: '记一笔',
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
    screen: () => import('./expenses/InvoiceEditor'),
    example: {},
  }),
  MileagePicker: route<{ chosen: Mileage[] }, Mileage[]>({
    title: '选择里程补贴',
    screen: () => import('./expenses/MileagePicker'),
    example: { chosen: [] },
  }),

  // Claims
  ExpenseDocumentsTab: route<{ kind?: 'personal' | 'corporate' | 'borrow' } | undefined>({
    title: '我的单据',
    screen: () => import('./claims/ExpenseDocumentsTab'),
  }),
  DocumentEditor: route<{ documentId?: string; expenseIds?: string[]; reimburseType?: number }>({
    title: '编辑单据',
    screen: () => import('./claims/DocumentEditor'),
    example: { expenseIds: ['e15'] },
  }),
  DocumentDetail: route<{ documentId: string }>({
    title: '单据详情',
    screen: () => import('./claims/DocumentDetail'),
    example: { documentId: 'o7' },
  }),
  ExpenseApprovalsTab: route({ title: '费用审批', screen: () => import('./claims/ExpenseApprovalsTab') }),
  /** With a task the claim waits for this person's word. */
  ApprovalDetail: route<{ approvalInstanceId: string; approvalTaskId?: string }>({
    title: '报销审批',
    screen: () => import('./claims/ApprovalDetail'),
    example: { approvalInstanceId: '11' },
  }),

  // Loans
  CostBorrowEditor: route({ title: '新建借款单', screen: () => import('./loans/CostBorrowEditor') }),
  CostBorrowDetail: route<{ borrowId: string }>({
    title: '借款详情',
    screen: () => import('./loans/CostBorrowDetail'),
    example: { borrowId: 'loan3' },
  }),
};
