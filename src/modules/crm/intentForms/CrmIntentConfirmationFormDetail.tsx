/*
 * Shows one intent form with its audit log. The list's row supplies sqUserName, which withRow
 * takes together with the loaded record. The log is keyed by the status name and so mounts afresh
 * when that changes.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { withRow } from '@/utils/withRow';
import { AuditLogComponent } from '../parts/AuditLog';
import { IntentFormApi } from './api';
import { IntentFormFacts } from './intentForm';

export default function CrmIntentConfirmationFormDetail() {
  const { id, ...row } = useScreen<'CrmIntentConfirmationFormDetail'>().params;
  return (
    <RecordDetail load={async () => withRow(await IntentFormApi.letterOfIntentInfo({ id }), row, ['sqUserName'])}>
      {(form) => (
        <>
          <IntentFormFacts form={form} />
          <AuditLogComponent key={form.auditStatusName} id={id} />
        </>
      )}
    </RecordDetail>
  );
}
