import type { Cost } from '@/components/claims/CostLine';
import { push } from '@/navigation/NavigationService';
import { openPlanOf } from '../plans/openPlanOf';
import { coveringInvoices, isFuel, noteOf, remarkOf } from './claim';
import type { CrmExpenseItem, CrmInvoiceRecord } from './records';

/** The way from a cost to the plan that it was spent for. */
const planLink = ({ planDispatchId, planDispatchIdName }: CrmExpenseItem) =>
  planDispatchId && planDispatchIdName
    ? {
        text: planDispatchIdName,
        onPress: () => openPlanOf(planDispatchId),
      }
    : undefined;

/** An item as a line shows it. */
export const costOf = (item: CrmExpenseItem) => ({
  id: item.id,
  title: item.expenseType || (isFuel(item) ? '行程油费' : '差旅费用'),
  amount: Number(item.amount) || 0,
  note: noteOf(item),
  link: planLink(item),
});

/** The same with the invoices that cover it; a press on the photo opens the first. */
export function provenCost(item: CrmExpenseItem, invoices: CrmInvoiceRecord[] = []): Cost & { id: string } {
  const covering = coveringInvoices(invoices, item.id);
  const [first] = covering;
  return {
    ...costOf(item),
    photo: first?.url,
    remark: remarkOf(covering),
    onPhoto: first && (() => void push('CrmInvoiceInfoDetail', { editInvoicePicture: first })),
  };
}
