/*
 * Shows one intent form to an approver. Unlike the initiator's detail it takes nothing but the id
 * from the item passed in, and the facts come entirely from the request.
 */
import { useScreen } from '@/navigation/useScreen';
import { CrmDecisionDetail } from '../parts/CrmDecisionDetail';
import { IntentFormApi } from './api';
import { IntentFormFacts } from './intentForm';

export default function CrmIntentConfirmationFormDetailForApprove() {
  const { item, isCanBeApproved } = useScreen<'CrmIntentConfirmationFormDetailForApprove'>().params;
  const { id } = item;
  return (
    <CrmDecisionDetail id={id} isCanBeApproved={isCanBeApproved} load={() => IntentFormApi.letterOfIntentInfo({ id })}>
      {(form) => <IntentFormFacts form={form} />}
    </CrmDecisionDetail>
  );
}
