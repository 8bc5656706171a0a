/*
 * Edits a claim or a corporate payment as a draft and stores it through one save function. Keeping
 * it for later and handing it in take the same path, apart from a last step that submits. The
 * draft starts from a stored claim or from the expenses named in the route, and once created it
 * carries the id that makes later saves update it.
 */
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import type { Patch } from '@/components/form/turns';
import { Yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { rateFault, sumOf } from '../money';
import { ReimbursementApi } from './api';
import { Costs } from './Costs';
import { asPutIn, bodyOf, type ClaimDraft, claimOf, newClaim } from './claim';

/** Puts a claim together, to be kept or handed in at once. */
export default function DocumentEditor() {
  const { params, replace } = useScreen<'DocumentEditor'>();
  // Opened without a type, the form is for a personal claim. The type is 1 for a corporate
  // payment, which changes the title, adds the payee's fields and picks the list shown afterwards.
  const { documentId, expenseIds, reimburseType = 0 } = params;
  const isCorporate = reimburseType === 1;
  const word = isCorporate ? '对公支付单' : '报销单';
  useHeader({ title: documentId ? `编辑${word}` : `新建${word}` });

  /** Once it has been created, another try changes it: there must not be two of it. */
  const save = async (draft: ClaimDraft, patch: Patch<ClaimDraft>, submits: boolean) => {
    // Awaited before the body is built, as it is given the patch and may still change what the
    // draft holds.
    await asPutIn(draft, patch);
    const body = await bodyOf(draft, reimburseType);
    // An id in the draft means that the claim exists already, so nothing is created and the update
    // below carries the changes.
    const id = draft.id ?? (await ReimbursementApi.createOrder(body));
    if (draft.id) await ReimbursementApi.updateOrder(body);
    else {
      // Must come before submitting. If creation answers "12" and submitting then fails, the draft
      // already knows "12", and the next press updates that claim and submits it again.
      patch({ id, held: draft.expenses });
      // It holds its expenses from now on, whatever becomes of the next step.
    }
    // Comes after the create or update, so that what is submitted is the claim as just saved. If
    // saving throws, this is never reached.
    if (submits) await ReimbursementApi.submitOrder({ id });
    // A new one shows where it stands; the way back leads past this form.
    if (!documentId) replace('DocumentDetail', { documentId: id });
  };
  return (
    <RecordForm<ClaimDraft>
      initial={() => (documentId ? claimOf(documentId) : newClaim(expenseIds))}
      decides={!!documentId}
      reads={({ stored, held, ...shown }) => shown}
      groups={[
        { fields: [{ name: 'reason', label: '费用事由', kind: 'text', max: 100, placeholder: '如：杭州供货谈判' }] },
        {
          // Personal claims have no payee, so the whole group is left out for them, and with it
          // the demand for a payee id.
          when: () => isCorporate,
          fields: [
            { name: 'payeeId', label: '付款对象ID', kind: 'text', required: '请填写付款对象ID', max: 50 },
            { name: 'payeeName', label: '付款对象', kind: 'text', max: 100, placeholder: '对方的名称' },
          ],
        },
        {
          fields: [
            {
              name: 'expenses',
              label: '费用明细',
              kind: 'custom',
              // Passes on what the service already holds beside what is chosen now; the difference
              // tells the book picker which expenses were taken out of the claim and can be chosen
              // again.
              draw: ({ expenses, held }, set) => <Costs expenses={expenses} held={held} onChange={set} />,
            },
          ],
        },
        {
          fields: [
            {
              name: 'project',
              label: '关联项目',
              placeholder: '选填',
              ...pickedOn('ExpenseSelector', {
                text: ({ name }) => name,
                params: ({ project }: ClaimDraft) => ({ field: 'project', chosen: project }),
              }),
            },
            {
              name: 'people',
              label: '协同人员',
              kind: 'people',
              many: true,
              from: 'CostOperators',
              placeholder: '选填',
            },
            { name: 'remark', label: '备注', kind: 'memo', max: 200, placeholder: '选填' },
          ],
        },
      ]}
      sum={({ expenses }) => ({
        value: <Yuan value={sumOf(expenses)} className="type-22" />,
        note: rateFault(expenses) && '没有汇率的外币未计入',
      })}
      others={[
        {
          text: '暂存',
          look: 'plain',
          // Saves without submitting. A new claim is still replaced by its detail page, while one
          // opened for editing stays with this form's own ending.
          sendParts: (draft, patch) => save(draft, patch, false),
          done: { toast: '已存为草稿' },
        },
      ]}
      check={({ reason, expenses }) => ({
        reason: reason.trim() ? undefined : '请填写费用事由并添加费用明细',
        expenses: expenses.length ? rateFault(expenses) : '请填写费用事由并添加费用明细',
      })}
      sendParts={(draft, patch) => save(draft, patch, true)}
      done={{
        toast: '已提交，等待审批',
        // Leads to the list in which this claim stands, so a corporate payment doesn't end among
        // the personal claims.
        list: () => void push('ExpenseDocumentsTab', { kind: isCorporate ? 'corporate' : 'personal' }),
      }}
    />
  );
}
