import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { AuditLogComponent } from '../parts/AuditLog';
import { IntentFormApi } from './api';
import { IntentFormFacts } from './intentForm';

/** A form as its list knows it: the presales person is the one who stood there. */
export default function CrmIntentConfirmationFormDetail() {
  const { id, sqUserName } = useScreen<'CrmIntentConfirmationFormDetail'>().params;
  return (
    <RecordDetail load={() => IntentFormApi.letterOfIntentInfo({ id })}>
      {(form) => (
        <>
          <IntentFormFacts form={{ ...form, sqUserName }} />
          <AuditLogComponent id={id} />
        </>
      )}
    </RecordDetail>
  );
}
