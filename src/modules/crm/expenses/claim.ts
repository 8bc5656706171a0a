import type { RemarkTone } from '@/components/claims/Remark';
import type { Tone } from '@/components/Status';
import { DateUtils } from '@/utils/DateUtils';
import { cents } from '@/utils/money';
import type { ClaimBody } from './api';
import type { CrmExpenseClaim, CrmExpenseItem, CrmInvoiceRecord, Trip } from './records';

/** A claim as its form holds it. */
export interface ClaimDraft {
  title?: string;
  items: CrmExpenseItem[];
  invoiceDtos: CrmInvoiceRecord[];
}

export const isFuel = ({ type }: Pick<CrmExpenseItem, 'type'>) => Number(type) === 0;

export const draftOf = (claim?: Partial<CrmExpenseClaim>): ClaimDraft => ({
  title: claim?.title,
  items: claim?.detailInfos ?? [],
  invoiceDtos: claim?.invoiceDtos ?? [],
});

/** The fuel first, then the other costs, each in their order. */
export const bodyOf = ({ title = '', items, invoiceDtos }: ClaimDraft): ClaimBody => ({
  title: title.trim(),
  detailEdits: [
    ...items.filter(isFuel),
    ...items.filter((item) => !isFuel(item)).map((item) => ({ ...item, type: 1 })),
  ],
  invoiceDtos,
});

/** In cents. */
export const sumsOf = ({ items, invoiceDtos }: Pick<ClaimDraft, 'items' | 'invoiceDtos'>) => ({
  costs: items.reduce((sum, { amount }) => sum + cents(amount), 0),
  invoices: invoiceDtos.reduce((sum, { total }) => sum + cents(total), 0),
});

/** What keeps a claim from being kept, or from being submitted, which asks for more. */
export function faultOf(draft: ClaimDraft, submits: boolean) {
  const { costs, invoices } = sumsOf(draft);
  if (costs > invoices) return '费用总额大于发票金额';
  if (!draft.title?.trim()) return { title: '请输入标题' };
  if (!submits) return undefined;
  if (!draft.invoiceDtos.length) return { invoiceDtos: '请添加发票信息' };
  return draft.items.length ? undefined : { items: '请添加行程油费和差旅费用' };
}

/** The chosen trips in the place of all others. A trip keeps the id by which invoices name it; a new one takes its route's. */
export const withTrips = (items: CrmExpenseItem[], trips: Trip[]): CrmExpenseItem[] => [
  ...trips.map((trip) => {
    const held = items.find((item) => isFuel(item) && item.routeId === trip.routeId);
    return { ...trip, id: held?.id ?? trip.id ?? trip.routeId, type: 0 };
  }),
  ...items.filter((item) => !isFuel(item)),
];

/** The costs without one of them; all fuel of a trip leaves together. */
export const without = (items: CrmExpenseItem[], gone: CrmExpenseItem): CrmExpenseItem[] =>
  items.filter((item) => item.id !== gone.id && !(isFuel(gone) && gone.routeId && item.routeId === gone.routeId));

/** The invoices once some costs have left the claim. */
export const handleInvoiceAssociationExpense = (invoices: CrmInvoiceRecord[], gone: string[]): CrmInvoiceRecord[] =>
  invoices.map((invoice) => ({ ...invoice, detailIds: invoice.detailIds?.filter((id) => !gone.includes(id)) }));
/** What other costs change in the claim: no invoice names one that has left it. */
export function withoutGone(next: CrmExpenseItem[], { items, invoiceDtos }: ClaimDraft): Partial<ClaimDraft> {
  const gone = items.flatMap(({ id }) => (next.some((item) => item.id === id) ? [] : id));
  return gone.length ? { invoiceDtos: handleInvoiceAssociationExpense(invoiceDtos, gone) } : {};
}

export const coveringInvoices = (invoices: CrmInvoiceRecord[] = [], id: string) =>
  invoices.filter(({ detailIds }) => detailIds?.includes(id));

const checks: Record<number, [tone: RemarkTone, text: string]> = {
  0: ['read', '未校验'],
  3: ['good', '已验证-正常'],
  6: ['wrong', '已验证-异常'],
};
export const checkWords = (checkStatus: unknown) => checks[Number(checkStatus ?? 0)];

/** The one thing to say of a cost: that its invoice is missing, or how the worst of its invoices was checked. */
export function remarkOf(covering: CrmInvoiceRecord[]): [tone: RemarkTone, text: string] {
  if (!covering.length) return ['lacks', '还没有发票'];
  const has = (status: number) => covering.some(({ checkStatus = 0 }) => checkStatus === status);
  if (has(6)) return ['wrong', '发票已验证-异常'];
  return has(0) ? ['read', '发票未校验'] : ['good', '发票已验证'];
}

/** By whom, when and where it was spent, and what for. */
export const noteOf = ({ applicantName, date, endDate, routeStart, routeEnd, memo }: Partial<CrmExpenseItem>) => {
  const way = [routeStart, routeEnd].filter(Boolean).join(' → ');
  return [applicantName, DateUtils.daysWords(date, endDate), way, memo].filter(Boolean).join(' · ');
};

const states: Record<number, [Tone, string]> = {
  0: ['withdrawn', '草稿'],
  1: ['waiting', '待审核'],
  2: ['running', '审核中'],
  3: ['done', '已完成'],
  4: ['refused', '已驳回'],
};
export const stateOf = ({ auditStatus }: Pick<CrmExpenseClaim, 'auditStatus'>) => states[auditStatus];

/** While it is still with its author, a claim can be changed and submitted. */
export const isWithAuthor = ({ auditStatus }: CrmExpenseClaim) => [0, 4].includes(Number(auditStatus));
