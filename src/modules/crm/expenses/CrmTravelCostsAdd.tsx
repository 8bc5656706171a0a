/*
 * Edits one travel cost and hands it to the claim form as an answer, without storing it. Its
 * invoices are different: they are stored as soon as they are added, and their ids are collected
 * in the draft's uploaded list. If the form is left without confirming, CostInvoices drops those
 * again, which is why the two share the isTaken flag.
 */
import { useRef } from 'react';
import { goOnAfter } from '@/api/ApiException';
import { expenseTypes } from '@/components/claims/expenseTypes';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { useAnswer } from '@/navigation/answers';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { cents } from '@/utils/money';
import { whoAmI } from '../parts/me';
import { CostInvoices } from './CostInvoices';
import { type CostDraft, costDraft, costProposedBy, itemOf } from './travelCost';

/** What was spent on a journey, beside the fuel. The claim takes it over; only its invoices are stored at once. */
export default function CrmTravelCostsAdd() {
  const { claimKey, item, title } = useScreen<'CrmTravelCostsAdd'>().params;
  const answer = useAnswer<'CrmTravelCostsAdd'>();
  useHeader({ title });
  // A ref and not state, because the cleanup in CostInvoices is created once, on mounting, and
  // still has to see the latest value when it runs.
  const isTaken = useRef(false);
  // New invoices do two things to the draft: their ids join uploaded, where a record without an id
  // is skipped, and costProposedBy fills in what can be read from them.
  return (
    <RecordForm<CostDraft>
      initial={async () => costDraft(item)}
      top={(draft, patch) => (
        <CostInvoices
          claimKey={claimKey}
          id={draft.id}
          uploaded={draft.uploaded}
          isTaken={isTaken}
          onNew={(invoices) =>
            patch({
              uploaded: [...draft.uploaded, ...invoices.flatMap(({ id }) => id ?? [])],
              ...costProposedBy(invoices, draft),
            })
          }
        />
      )}
      groups={[
        {
          fields: [
            { name: 'amount', label: '报销金额', kind: 'amount', unit: '元', required: '请输入报销金额' },
            {
              name: 'expenseType',
              label: '费用类型',
              kind: 'choice',
              look: 'boxes',
              required: '请选择费用类型',
              options: expenseTypes.map(({ text }) => ({ value: text, label: text })),
            },
            {
              name: 'plan',
              label: '关联任务',
              required: '请选择关联任务',
              ...pickedOn('CrmCustomerPlanMutilSelectList', {
                // The picker answers with a list even for one plan, so the draft holds an array
                // and its first entry is shown and sent back as the choice.
                text: ([plan]) => plan?.content,
                params: ({ plan }: CostDraft) => ({ associatedTask: plan?.[0] }),
              }),
            },
          ],
        },
        {
          fields: [
            { name: 'date', label: '开始日期', kind: 'date', required: '请选择开始日期' },
            { name: 'endDate', label: '结束日期', kind: 'date', min: ({ date }) => date },
            { name: 'memo', label: '备注', kind: 'memo', max: 200 },
          ],
        },
      ]}
      check={({ amount }) => (cents(amount) ? undefined : { amount: '请输入报销金额' })}
      submitText="确定"
      prepare={async (draft) => {
        // The service knows from the sign-in who claims.
        const me = await whoAmI().catch(goOnAfter);
        // The cost is handed over only in this returned step. The flag must be set before
        // answering, or leaving the screen would drop the invoices that the claim has just taken
        // over. Where whoAmI gives nobody, the applicant is taken from the item being edited, if
        // there is one.
        return () => {
          isTaken.current = true;
          answer(itemOf(draft, me ? { applicantId: me.id, applicantName: me.realName } : item));
        };
      }}
      done={{ list: 'nowhere' }}
    />
  );
}
