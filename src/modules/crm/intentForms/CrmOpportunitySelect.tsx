/*
 * Lets one opportunity be picked and hands the whole object back to the form that asked. The
 * search word and a fixed status go to the server; the note joins customer and stage, leaving out
 * whichever is blank.
 */
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { CrmApi } from '../api';
import type { Opportunity } from '../records';

/** The opportunities that an intent confirmation form may name. */
const NAMEABLE = 3;

export default function CrmOpportunitySelect() {
  return (
    <PickScreen<Opportunity>
      load={({ search: filter }) => CrmApi.allOpportunities({ filter, status: NAMEABLE, pagingSearchClose: true })}
      rowKey={({ id }) => id}
      text={({ name }) => name}
      note={({ customername, stage }) => [customername, stage].filter(Boolean).join(' · ')}
      search={{ placeholder: '商机名称' }}
      onPick={useAnswer<'CrmOpportunitySelect'>()}
    />
  );
}
