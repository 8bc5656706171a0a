/*
 * Shows one intent form and lets a presales person be allotted while it still waits. There is no
 * single request here: loadForm fetches both allotment lists and searches them for the id.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { allotting } from './allot';
import { IntentFormApi } from './api';
import { IntentFormFacts } from './intentForm';

/** A form that waits for a presales person, or has one. Only the lists tell which. */
async function loadForm(id: string) {
  const load = (allot: number) => IntentFormApi.getLetterOfIntentAllotPage({ allot, pagingSearchClose: true });
  // Both lists must arrive, or the load fails. The waiting ones come first in the joined list; a
  // form in neither gives undefined.
  return (await Promise.all([load(1), load(2)])).flat().find((form) => form.id === id);
}

export default function CrmIntentAllotDetail() {
  const { id } = useScreen<'CrmIntentAllotDetail'>().params.item;
  const { asks, allot } = allotting();
  return (
    <RecordDetail
      load={() => loadForm(id)}
      actions={[
        { text: '分配售前', when: (form) => Number(form.allot) === 1, asks, send: () => allot([id]), close: 1 },
      ]}
    >
      {(form) => <IntentFormFacts form={form} />}
    </RecordDetail>
  );
}
