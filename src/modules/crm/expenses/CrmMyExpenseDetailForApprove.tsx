/*
 * Shows a claim to its approver: the shared decision screen loads it by id and gets
 * isCanBeApproved from the caller, while ClaimFacts draws the content.
 */
import { useScreen } from '@/navigation/useScreen';
import { CrmDecisionDetail } from '../parts/CrmDecisionDetail';
import { CrmExpenseApi } from './api';
import { ClaimFacts } from './ClaimFacts';

export default function CrmMyExpenseDetailForApprove() {
  const { item, isCanBeApproved } = useScreen<'CrmMyExpenseDetailForApprove'>().params;
  const { id } = item;
  return (
    <CrmDecisionDetail id={id} isCanBeApproved={isCanBeApproved} load={() => CrmExpenseApi.expenseInfo({ id })}>
      {(claim) => <ClaimFacts claim={claim} />}
    </CrmDecisionDetail>
  );
}
