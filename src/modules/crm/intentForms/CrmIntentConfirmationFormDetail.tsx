import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { CrmApi } from '../api';
import { AuditLogComponent } from '../parts/AuditLog';
import { IntentFormFacts } from './intentForm';

/** A form as its list knows it: the presales person is the one who stood there. */
export default function CrmIntentConfirmationFormDetail() {
  const { id, sqUserName } = useScreen<'CrmIntentConfirmationFormDetail'>().params;
  return (
    <RecordDetail load={() => CrmApi.letterOfIntentInfo({ id })}>
      {(form) => (
        <>
          <IntentFormFacts form={{ ...form, sqUserName }} />
          <AuditLogComponent id={id} />
        </>
      )}
    </RecordDetail>
  );
}
