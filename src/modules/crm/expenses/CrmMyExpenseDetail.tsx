/*
 * Loads one claim by its id and shows its facts, with editing and submitting offered only while
 * isWithAuthor holds. The audit log is left out at status 0. It has the status as its key, so a
 * changed status mounts it afresh.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { AuditLogComponent } from '../parts/AuditLog';
import { CrmExpenseApi } from './api';
import { ClaimFacts } from './ClaimFacts';
import { isWithAuthor } from './claim';
import type { CrmExpenseClaim } from './records';

/** One's own claim. While it is a draft, or was refused, it can be changed and submitted. */
export default function CrmMyExpenseDetail() {
  const { id } = useScreen<'CrmMyExpenseDetail'>().params.item;
  return (
    <RecordDetail<CrmExpenseClaim>
      load={() => CrmExpenseApi.expenseInfo({ id })}
      deps={[id]}
      actions={[
        {
          text: '编辑',
          look: 'plain',
          when: isWithAuthor,
          opens: () => push('CrmMyExpenseAdd', { id, title: '编辑费用' }),
        },
        {
          text: '提交',
          when: isWithAuthor,
          // The service takes a list of ids, the same call as for submitting several drafts, so
          // the single id is wrapped.
          send: () => CrmExpenseApi.batchCommitExpense({ id: [id] }),
          toast: '提交成功',
          close: 1,
        },
      ]}
    >
      {(claim) => (
        <ClaimFacts claim={claim}>
          {claim.auditStatus !== 0 && <AuditLogComponent key={claim.auditStatus} id={id} />}
        </ClaimFacts>
      )}
    </RecordDetail>
  );
}
