/*
 * Shows four tabs in one ListScreen: three lists of leads and one of raw prospects. `leads` builds
 * the loader and row of a lead tab, and `tab` wraps any loader so that the first page also asks
 * for the counts of all tabs. Those counts come back into the labels by position, so a tab's
 * number has to match its place in the server's answer. For the three lead tabs the same number is
 * also sent as `targetStatus`.
 */
import { useRef, useState } from 'react';
import type { Field } from '@/components/form/fields';
import { type ListQuery, ListScreen, type ListTab } from '@/components/list/ListScreen';
import type { DrawRow } from '@/components/list/tab';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import type { Deed } from '@/components/useDeed';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { someId } from '@/utils/someId';
import { CrmApi } from '../api';
import { type Chosen, chosenField, subordinates } from '../parts/choices';
import { tagField } from '../parts/TagSheet';
import type { Lead, PotentialInfo, Tag } from '../records';
import { LeadApi, type LeadQuery } from './api';
import { LeadCard } from './LeadCard';
import { allStatuses } from './leadStatuses';
import { PotentialCard } from './PotentialCard';

/**
 * Shared by all four tabs, though each reads only its part: prospects go by the name, the dates
 * and `isViewedAll`, while the lead lists leave `isViewedAll` out.
 */
interface LeadFilter {
  customername: string;
  statuses: Chosen[];
  owner: Chosen;
  beginDate: string;
  endDate: string;
  tags: Tag[];
  isViewedAll: boolean;
}

const fields: Field<LeadFilter>[] = [
  { name: 'customername', label: '客户名称', kind: 'text' },
  chosenField('statuses', { ...allStatuses, many: true }),
  chosenField('owner', subordinates),
  { name: 'beginDate', label: '开始时间', kind: 'date' },
  { name: 'endDate', label: '结束时间', kind: 'date' },
  tagField('tags', { free: true, label: '线索标签' }),
  { name: 'isViewedAll', label: '查看全部潜在信息', kind: 'switch' },
];

/**
 * Translates the form's names into the server's. An empty search and an empty list of tags become
 * undefined, whereas an empty choice of statuses stays an empty list. The one owner is sent as a
 * list of one, with `text` as its `name`.
 */
const leadQuery = ({ search, ...filter }: ListQuery<LeadFilter>): LeadQuery => ({
  filter: search || undefined,
  status: filter.statuses?.map(({ id }) => id),
  customername: filter.customername,
  chargeId: filter.owner && [{ id: filter.owner.id, name: filter.owner.text }],
  startCreationTime: filter.beginDate,
  endCreationTime: filter.endDate,
  tagIds: filter.tags?.length ? filter.tags.map(({ id }) => id) : undefined,
});

/** The tab of potential information, which is searched by its company. */
const PROSPECTS = 3;

/**
 * ListScreen knows one type of row for all tabs, so the row functions below cast it back. Each
 * cast holds only on the tabs that load that kind of record.
 */
type Row = Lead | PotentialInfo;
const open = ({ id }: Lead) => push('TrackListDetail', { id });

/**
 * Sends the customer's id and not the lead's. PoolRow offers this only where someId accepts that
 * id.
 */
const receive = ({ customerid = '' }: Lead): Deed<Row> => ({
  asks: () => ask('确认领取当前线索？', { fact: '领取后由您负责跟进。', yes: '领取线索' }),
  send: () => CrmApi.customerReceive([customerid]),
  toast: '领取成功',
});

const PotentialRow: DrawRow<Row> = (row, deed) => <PotentialCard item={row as PotentialInfo} deed={deed} />;
const LeadRow: DrawRow<Row> = (row) => <LeadCard lead={row as Lead} onPress={() => open(row as Lead)} />;
/** One takes a lead by taking its customer; a lead without one is completed first. */
const PoolRow: DrawRow<Row> = (row, deed) => (
  <LeadCard lead={row as Lead} onPress={() => open(row as Lead)}>
    {!!someId((row as Lead).customerid) && <NorBtn text="领取线索" look="plain" onPress={deed(receive(row as Lead))} />}
  </LeadCard>
);

/** Leads: one's own, the subordinates', the pool from which one takes some, and raw prospects. */
export default function TrackList() {
  // Empty until the first answer; till then the tabs bear their own labels and no number.
  const [counts, setCounts] = useState<{ targetStatusName: string; total: number }[]>([]);
  // The number of the last count request, kept in a ref because raising it needn't draw anything.
  const latest = useRef(0);
  /** The server counts all tabs at once, by what the open one looks for. */
  const count = async (wanted: LeadQuery & Pick<ListQuery<LeadFilter>, 'isViewedAll'>) => {
    // If a second search starts while the first is being counted, `latest` is 2 when answer 1
    // arrives, and that answer is dropped; late figures don't replace newer ones.
    const asked = ++latest.current;
    // A failure is caught and becomes undefined. Like an empty answer it changes nothing, so the
    // former counts stay.
    const found = await LeadApi.getPagedTypeCount(wanted, { showError: false }).catch(() => undefined);
    if (found?.length && asked === latest.current) setCounts(found);
  };
  const tab = (place: number, label: string, more: Pick<ListTab<Row, LeadFilter>, 'load' | 'row'>) => ({
    ...more,
    key: String(place),
    label: counts[place]?.targetStatusName ?? label,
    count: counts[place]?.total,
    // Stands after `...more` and so takes the place of the given loader, which it calls itself at
    // the end.
    load: (query: ListQuery<LeadFilter>, page: number, size: number) => {
      const { search, customername, isViewedAll } = query;
      // Later pages leave the counts as they are. The rows don't wait for the count, so a slow one
      // doesn't hold up the list.
      if (page === 1)
        void count(
          place === PROSPECTS
            ? { customername: customername || search || undefined, isViewedAll }
            : { ...leadQuery(query), isViewedAll },
        );
      return more.load(query, page, size);
    },
  });
  const leads = (targetStatus: number, row: DrawRow<Row>) => ({
    row,
    load: (query: ListQuery<LeadFilter>, page: number, size: number) => {
      // Used for the list alone: the count builds its own query and leaves `status` undefined when
      // no filter names one.
      const wanted = leadQuery(query);
      // The lists insist on the statuses, also where any will do.
      return LeadApi.getPaged({ ...wanted, status: wanted.status ?? [], targetStatus }, page, size);
    },
  });
  return (
    <ListScreen<Row, LeadFilter>
      size={10}
      tabs={[
        tab(0, '我的线索', leads(0, LeadRow)),
        tab(1, '下属线索', leads(1, LeadRow)),
        tab(2, '线索公海', leads(2, PoolRow)),
        tab(PROSPECTS, '潜在信息', {
          row: PotentialRow,
          // A name in the filter goes before the words in the search box, just as in the count for
          // this tab. The last day is included up to its end: 2026-01-31 is sent as 2026-01-31
          // 23:59:59.
          load: ({ search, customername, beginDate, endDate, isViewedAll }, page, size) =>
            LeadApi.potentialCluePaged(
              {
                CustomerName: customername || search || undefined,
                ReceiveBeginDate: beginDate,
                ReceiveEndDate: endDate && `${endDate} 23:59:59`,
                IsViewedAll: isViewedAll,
              },
              page,
              size,
            ),
        }),
      ]}
      firstTab={useScreen<'TrackList'>().params.tab}
      empty="没有线索"
      rowKey={({ id }) => id}
      search={{ placeholder: '线索名称/需求描述' }}
      filter={{ fields }}
      footer={<NorBtn text="添加线索" opens={() => push('TrackAdd')} />}
    />
  );
}
