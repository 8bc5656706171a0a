import { useScreen } from '@/navigation/useScreen';
import { CrmApi } from '../api';
import { CrmDecisionDetail } from '../parts/CrmDecisionDetail';
import { IntentFormFacts } from './intentForm';

export default function CrmIntentConfirmationFormDetailForApprove() {
  const { item, isCanBeApproved } = useScreen<'CrmIntentConfirmationFormDetailForApprove'>().params;
  const { id } = item;
  return (
    <CrmDecisionDetail id={id} isCanBeApproved={isCanBeApproved} load={() => CrmApi.letterOfIntentInfo({ id })}>
      {(form) => <IntentFormFacts form={form} />}
    </CrmDecisionDetail>
  );
}
