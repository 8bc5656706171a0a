/*
 * Pages through registered leads, narrowed by name. A card opens the detail by the lead's id, and
 * the footer button opens the form for a new one.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { LeadCard } from '../leads/LeadCard';
import type { Lead } from '../records';
import { ClueRegisterApi } from './api';

/** The leads that staff have registered for the salespeople. */
export default function CrmClueRegister() {
  // An empty search is sent as undefined and not as an empty name. The loader's remaining
  // arguments go on unchanged to the paged request.
  return (
    <ListScreen<Lead>
      load={({ search }, ...page) => ClueRegisterApi.clueRegisterPaged({ name: search || undefined }, ...page)}
      empty={<EmptyView title="还没有登记过线索" text="登记的线索由销售人员跟进" />}
      rowKey={({ id }) => id}
      row={(lead) => <LeadCard lead={lead} onPress={() => push('CrmClueRegisterDetail', { id: lead.id })} />}
      search={{ placeholder: '线索名称' }}
      footer={<NorBtn text="登记线索" opens={() => push('CrmClueRegisterAdd')} />}
    />
  );
}
