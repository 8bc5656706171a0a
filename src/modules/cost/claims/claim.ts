import { asRead } from '@/components/asRead';
import { withRecord } from '@/components/claims/withRecord';
import type { PickedPerson } from '@/utils/people';
import { CostApi, costPerson } from '../api';
import type { Choice } from '../choices';
import type { Expense, Order } from '../records';
import type { OrderBody } from './api';

/** A claim while somebody puts it together. */
export interface ClaimDraft {
  id?: string;
  reason: string;
  expenses: Expense[];
  /** Those that the service has in it: one that was removed here isn't in the book yet. */
  held: Expense[];
  payeeId: string;
  payeeName: string;
  project?: Choice;
  people: PickedPerson[];
  remark: string;
  /** As it is stored; what the form doesn't show goes back as it came. */
  stored?: Order;
}

export const inFull = (ids: string[]) => Promise.all(ids.map((id) => CostApi.getExpense({ id })));

/** Nothing is claimed that was changed since it was put in. Those that the claim holds already are read again with it. */
export function asPutIn({ expenses, held }: ClaimDraft, show: (change: Pick<ClaimDraft, 'expenses'>) => void) {
  const added = expenses.filter(({ id }) => !held.some((expense) => expense.id === id));
  return asRead(
    added,
    () => inFull(added.map(({ id }) => id)),
    (now) => show({ expenses: now.reduce(withRecord, expenses) }),
  );
}

/** A new claim of these expenses. */
export const newClaim = async (expenseIds: string[] = []): Promise<ClaimDraft> => ({
  reason: '',
  expenses: await inFull(expenseIds),
  held: [],
  payeeId: '',
  payeeName: '',
  people: [],
  remark: '',
});

export async function claimOf(id: string): Promise<ClaimDraft> {
  const stored = await CostApi.getOrder({ id });
  const { relateProjectId, relateProjectName } = stored;
  const expenses = await inFull((stored.expenses ?? []).map(expenseId));
  return {
    id,
    reason: stored.reason ?? '',
    expenses,
    held: expenses,
    payeeId: stored.payeeId ?? '',
    payeeName: stored.payeeName ?? '',
    project: relateProjectId ? { id: relateProjectId, name: relateProjectName ?? '' } : undefined,
    people: (stored.jointUsers ?? []).map(({ jointUserId, jointName }) => ({ id: jointUserId, realName: jointName })),
    remark: stored.remark ?? '',
    stored,
  };
}

/** Inside a claim the row has an id of its own. */
export const expenseId = ({ personalExpenseId, id }: Expense) => personalExpenseId ?? id;

export async function bodyOf(draft: ClaimDraft, reimburseType: number): Promise<OrderBody> {
  const { id, reason, expenses, payeeId, payeeName, project, people, remark, stored } = draft;
  const { userId, userName } = await costPerson();
  return {
    id,
    reason,
    applicantUserId: stored?.applicantUserId ?? userId,
    applicantUserName: stored?.applicantUserName ?? userName,
    deptId: stored?.deptId ?? null,
    deptName: stored?.deptName ?? '',
    payeeId: payeeId.trim() || null,
    payeeName,
    reimburseType: stored?.reimburseType ?? reimburseType,
    relateProjectId: project?.id ?? null,
    relateTravelOrderId: stored?.relateTravelOrderId ?? null,
    remark,
    personalExpenseIds: expenses.map(({ id }) => id),
    invoices: stored?.invoices ?? [],
    jointUsers: people.map((person) => ({ jointUserId: person.id, jointName: person.realName })),
  };
}
