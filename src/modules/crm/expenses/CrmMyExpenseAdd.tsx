/*
 * Edits an expense claim as one draft, in which title, costs and invoices are fields of the same
 * form. Costs and invoices each hand their new list back through the form's setter, so the sum and
 * both checks read the same draft. It can then be saved or submitted, and the list opens on the
 * matching tab.
 */
import { RecordForm } from '@/components/form/RecordForm';
import { Yuan, yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { CrmExpenseApi, loadClaim } from './api';
import { ClaimCosts } from './ClaimCosts';
import { ClaimInvoices } from './ClaimInvoices';
import { bodyOf, type ClaimDraft, draftOf, faultOf, sumsOf, withoutGone } from './claim';

/**
 * Costs of 30000 cents against invoices of 25000 leave 5000, shown as 50 yuan lacking. Once the
 * invoices reach the costs, their own sum is shown instead.
 */
const sumOf = (draft: ClaimDraft) => {
  const { costs, invoices } = sumsOf(draft);
  const lacking = costs - invoices;
  return {
    value: <Yuan value={costs / 100} className="type-22" />,
    note: lacking > 0 ? `发票还差 ${yuan(lacking / 100)}` : `发票 ${yuan(invoices / 100)}`,
  };
};

/** An expense claim, to be kept as a draft or submitted at once. */
export default function CrmMyExpenseAdd() {
  const { id, title } = useScreen<'CrmMyExpenseAdd'>().params;
  useHeader({ title });
  const done = {
    toast: id ? '编辑成功' : '添加成功',
    list: () => void push('CrmMyExpensesList', { tab: 'waiting' }),
  };
  return (
    <RecordForm<ClaimDraft>
      initial={async () => draftOf(id ? await loadClaim(id) : undefined)}
      decides={!!id}
      groups={[
        {
          fields: [{ name: 'title', label: '标题', kind: 'text', max: 100, placeholder: '如：杭州 恒越机电供货谈判' }],
        },
        {
          fields: [
            {
              name: 'items',
              label: '费用明细',
              kind: 'custom',
              also: withoutGone,
              draw: (draft, set) => <ClaimCosts {...draft} onChange={set} />,
            },
          ],
        },
        {
          fields: [
            {
              name: 'invoiceDtos',
              label: '发票',
              kind: 'custom',
              // The id goes along so that the invoices of a stored claim can be loaded again.
              draw: (draft, set) => <ClaimInvoices id={id} {...draft} onChange={set} />,
            },
          ],
        },
      ]}
      sum={sumOf}
      others={[
        {
          text: '保存',
          look: 'plain',
          // Saving passes false and submitting passes true, so faultOf can judge a draft
          // differently from a claim that goes to approval.
          check: (draft) => faultOf(draft, false),
          send: async (draft) => {
            const body = bodyOf(draft);
            // An id means the claim is stored already and is edited; without one it is created.
            // Submitting chooses in the same way.
            await (id ? CrmExpenseApi.expenseEdit({ id, ...body }) : CrmExpenseApi.expenseCreate(body));
          },
          done: { ...done, list: () => void push('CrmMyExpensesList', { tab: 'drafts' }) },
        },
      ]}
      check={(draft) => faultOf(draft, true)}
      send={async (draft) => {
        const body = bodyOf(draft);
        await (id ? CrmExpenseApi.expenseEditAndSumbit({ id, ...body }) : CrmExpenseApi.expenseCreateAndSumbit(body));
      }}
      done={done}
    />
  );
}
