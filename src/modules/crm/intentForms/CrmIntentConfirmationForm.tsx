import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { navigate } from '@/navigation/NavigationService';
import { CrmApi } from '../api';
import { CrmRefreshEvents, signedInAgain } from '../events';
import type { IntentForm } from '../records';
import { type IntentFilter, IntentFormCard, intentFields, intentQuery } from './intentForm';

/** One's own intent confirmation forms and those of the people whom one leads. */
export default function CrmIntentConfirmationForm() {
  return (
    <ListScreen<IntentForm, IntentFilter>
      load={(query, ...page) => CrmApi.letterOfIntentPaged(intentQuery(query), ...page)}
      rowKey={({ id }) => id}
      row={(form) => (
        <IntentFormCard
          form={form}
          onPress={() => navigate('CrmIntentConfirmationFormDetail', { id: form.id, sqUserName: form.sqUserName })}
        />
      )}
      search={{ placeholder: '客户名称' }}
      filter={{ fields: intentFields }}
      events={[CrmRefreshEvents.INTENT_FORM_REFRESH, CrmRefreshEvents.AUDIT_REFRESH, ...signedInAgain]}
      footer={
        <NorBtn text="发起意向确认" className="flex-1" onPress={() => navigate('CrmIntentConfirmationFormAdd')} />
      }
    />
  );
}
