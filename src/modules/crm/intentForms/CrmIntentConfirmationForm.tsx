/*
 * Lists intent forms page by page, searched by customer and filtered by the fields shared with the
 * allotment screen. A row passes sqUserName along with the id, because the detail screen merges
 * that name into the record it loads. The footer starts a new form.
 */
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import type { IntentForm } from '../records';
import { IntentFormApi } from './api';
import { type IntentFilter, IntentFormCard, intentFields, intentQuery } from './intentForm';

/** One's own intent confirmation forms and those of the people whom one leads. */
export default function CrmIntentConfirmationForm() {
  return (
    <ListScreen<IntentForm, IntentFilter>
      load={(query, ...page) => IntentFormApi.letterOfIntentPaged(intentQuery(query), ...page)}
      empty="还没有意向确认单"
      rowKey={({ id }) => id}
      row={(form) => (
        <IntentFormCard
          form={form}
          onPress={() => push('CrmIntentConfirmationFormDetail', { id: form.id, sqUserName: form.sqUserName })}
        />
      )}
      search={{ placeholder: '客户名称' }}
      filter={{ fields: intentFields }}
      footer={<NorBtn text="发起意向确认" opens={() => push('CrmIntentConfirmationFormAdd')} />}
    />
  );
}
