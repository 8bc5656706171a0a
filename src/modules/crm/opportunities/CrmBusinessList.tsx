/*
 * Lists opportunities in three tabs that share one card, one search and one filter.
 * opportunityQuery translates what the person entered into the server's query, and each tab adds
 * its status number. Only the cards of the pool get a button, which runs the receive deed: a
 * question, the request, then a toast.
 */
import type { Field } from '@/components/form/fields';
import { type ListQuery, ListScreen, type ListTab } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { Status } from '@/components/Status';
import type { Deed } from '@/components/useDeed';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { momentWords } from '@/utils/momentWords';
import { told } from '@/utils/told';
import { CrmApi, type OpportunityQuery } from '../api';
import { type Chosen, chosenField, subordinates } from '../parts/choices';
import { tagField } from '../parts/TagSheet';
import type { Opportunity, Tag } from '../records';
import { OpportunityApi } from './api';
import { allStages } from './stages';

/**
 * The filter holds whole choices, with text as well as id, so that the sheet can show them again.
 * Only the ids go into the query.
 */
interface OpportunityFilter {
  customerName: string;
  stages: Chosen[];
  owner: Chosen;
  beginDate: string;
  endDate: string;
  tags: Tag[];
}
const fields: Field<OpportunityFilter>[] = [
  { name: 'customerName', label: '客户名称', kind: 'text' },
  chosenField('stages', { ...allStages, many: true }),
  chosenField('owner', subordinates),
  { name: 'beginDate', label: '开始日期', kind: 'date' },
  { name: 'endDate', label: '结束日期', kind: 'date' },
  tagField('tags', { free: true, label: '商机标签' }),
];

/**
 * Search text becomes the name, and one owner becomes a list of one. No chosen stage, also as an
 * empty list, is sent as undefined, while missing tags become an empty list. Stages s1 and s2, for
 * example, give ['s1', 's2'].
 */
const opportunityQuery = ({ search, ...filter }: ListQuery<OpportunityFilter>): OpportunityQuery => ({
  name: search,
  customerName: filter.customerName,
  stages: filter.stages?.length ? filter.stages.map(({ id }) => id) : undefined,
  principalIds: filter.owner && [filter.owner.id],
  startCreationTime: filter.beginDate,
  endCreationTime: filter.endDate,
  tagIds: filter.tags?.map(({ id }) => id) ?? [],
});

/**
 * The question comes first because taking an opportunity makes the person responsible for it.
 */
const receive: Deed<Opportunity> = {
  asks: ({ name }) => ask(told`领取商机“${name}”？`, { fact: '领取后由您负责跟进。', yes: '领取商机' }),
  // The endpoint takes a list of ids, so the single one is wrapped.
  send: ({ id }) => OpportunityApi.opportunityReceive([id]),
  toast: '领取成功',
};

/** Opportunities: one's own, the subordinates', and the pool from which one takes some. */
export default function CrmBusinessList() {
  // The position in this array is both the tab's key and the status sent to the server: 0 for
  // one's own, 1 for the subordinates', 2 for the pool. Changing the order would change what each
  // tab loads, and also where CrmBusinessAdd lands after saving.
  const tabs = ['我的商机', '下属商机', '商机公海'].map(
    (label, status): ListTab<Opportunity, OpportunityFilter> => ({
      key: String(status),
      label,
      count: 'total',
      // Status comes after the spread, so nothing in the filter can replace it. The rest parameter
      // hands page and size on unchanged.
      load: (query, ...page) => CrmApi.getOpportunityPage({ ...opportunityQuery(query), status }, ...page),
      row: (opportunity, deed) => (
        <OpportunityCard opportunity={opportunity} onReceive={status === 2 ? deed(receive) : undefined} />
      ),
    }),
  );
  return (
    <ListScreen<Opportunity, OpportunityFilter>
      tabs={tabs}
      firstTab={useScreen<'CrmBusinessList'>().params.tab}
      empty="没有商机"
      rowKey={({ id }) => id}
      search={{ placeholder: '商机名称' }}
      filter={{ fields }}
      footer={<NorBtn text="添加商机" opens={() => push('CrmBusinessAdd')} />}
    />
  );
}

/**
 * The button for taking stands beside the large one, not inside it, since HTML allows no button
 * within a button; so a tap on it doesn't open the detail as well. Without onReceive the whole
 * strip is left out.
 */
const OpportunityCard = ({ opportunity, onReceive }: { opportunity: Opportunity; onReceive?: () => unknown }) => {
  const { id, name, statusName, customername, principal, lastFollowerTime, offerStatusName, stage } = opportunity;
  return (
    <div className="rounded-l bg-card shadow-card">
      <button
        type="button"
        onClick={() => push('CrmBusinessDetail', { id })}
        className="flex w-full flex-col gap-1 p-3 text-left active:opacity-80"
      >
        <span className="flex w-full flex-wrap items-start justify-between gap-2">
          <span className="type-15 min-w-0 flex-1 basis-[9em] font-semibold">{name}</span>
          {statusName && <Status tone="running">{statusName}</Status>}
        </span>
        <span className="type-13 text-soft">{[customername, stage].filter(Boolean).join(' · ')}</span>
        {offerStatusName && <span className="type-13 text-soft">认定状态 {offerStatusName}</span>}
        <span className="type-13 flex w-full flex-wrap justify-between gap-x-2 text-mute">
          <span>最后跟进 {momentWords(lastFollowerTime) || '-'}</span>
          {principal && <span>归属 {principal}</span>}
        </span>
      </button>
      {onReceive && (
        <div className="flex justify-end px-3 pb-3">
          <NorBtn text="领取商机" look="plain" onPress={onReceive} />
        </div>
      )}
    </div>
  );
};
