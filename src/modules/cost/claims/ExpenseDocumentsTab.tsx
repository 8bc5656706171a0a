/*
 * Switches between one's personal claims, corporate payments and loans under a single row of
 * segments. The parent owns the chosen kind; this component keeps the typed search in a ref, so it
 * outlives the list it was typed in. Claims and payments share one list component that is told
 * their type, while loans have their own.
 */
import { useContext, useEffect, useRef } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen, type ListScreenProps } from '@/components/list/ListScreen';
import { LeftLists } from '@/components/list/useLeft';
import { NorBtn } from '@/components/NorBtn';
import { RecordCard } from '@/components/RecordCard';
import { Segments } from '@/components/Segments';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { CostBorrowList } from '../loans/CostBorrowList';
import type { Order } from '../records';
import { ReimbursementApi } from './api';
import { claimedBy } from './OrderView';
import { STATUS, stateOf } from './state';

/**
 * Each pair is the key and its label. Being constant, the pairs also give the type below, so a
 * kind added here widens it too.
 */
const kinds = [
  ['personal', '个人报销'],
  ['corporate', '对公支付'],
  ['borrow', '借款单'],
] as const;
export type DocumentKind = (typeof kinds)[number][0];
type Search = ListScreenProps<unknown>['search'];

/**
 * The kind is controlled from outside: a press on a segment only reports it, and nothing changes
 * here until the new value comes back.
 */
interface ExpenseDocumentsTabProps {
  kind: DocumentKind;
  onKind: (kind: DocumentKind) => void;
}

/** One's own claims, payments and loans. */
export default function ExpenseDocumentsTab({ kind, onKind }: ExpenseDocumentsTabProps) {
  // Another kind begins at its first list.
  const left = useContext(LeftLists);
  // Runs after the first render as well as after each change of kind. The ref below has by then
  // taken its starting text from the kept lists, as it reads them during that first render.
  useEffect(() => left?.clear(), [kind]);
  /** What is searched for stays when somebody looks for it among another kind. */
  const typed = useRef([...(left?.values() ?? [])][0]?.search ?? '');
  const search: Search = {
    typing: true,
    first: typed.current,
    // Writing to a ref causes no render while somebody types. The text is picked up as the first
    // value when another kind is rendered.
    onType: (text) => {
      typed.current = text;
    },
  };
  return (
    <>
      <div className="flex-none px-3 pb-2">
        <Segments choices={kinds} value={kind} onChange={onKind} onPage />
      </div>
      {kind === 'borrow' ? (
        <CostBorrowList search={search} />
      ) : (
        <Claims key={kind} reimburseType={kind === 'corporate' ? 1 : 0} search={search} />
      )}
    </>
  );
}

/**
 * Mounted anew for each kind through its key, so tabs and loaded rows of personal claims never
 * carry over into corporate payments.
 */
function Claims({ reimburseType, search }: { reimburseType: 0 | 1; search: Search }) {
  // The category is the service's number for the tab: 1 in progress, 2 done, 3 related to oneself.
  // The third is offered only where the type is 0.
  const tab = (key: string, label: string, category: number) => ({
    key,
    label,
    // The search here is the text that the list passes in, and it hides the settings of the same
    // name in the props.
    load: ({ search }: { search: string }, page: number, size: number) =>
      ReimbursementApi.getMyReimbPageList({ reimburseType, category, keyword: search }, page, size),
  });
  return (
    <ListScreen<Order>
      tabs={[
        tab('progress', '进行中', 1),
        tab('done', '已完成', 2),
        ...(reimburseType ? [] : [tab('related', '与我相关', 3)]),
      ]}
      rowKey={({ id }) => id}
      row={(order) => (
        <RecordCard
          title={order.reason || '未填写费用事由'}
          amount={claimedBy(order)}
          text={order.expenses && `${order.expenses.length} 笔费用`}
          who={order.code}
          when={order.creationTime && DateUtils.dayWords(order.creationTime)}
          status={STATUS[stateOf(order)]}
          onPress={() => push('DocumentDetail', { documentId: order.id })}
        />
      )}
      head={{ title: '我的单据' }}
      search={{ ...search, placeholder: '搜索单据类型 / 事由 / 单号' }}
      empty={<EmptyView title="暂无单据" text="可以调整筛选条件，或新建一张单据" />}
      footer={
        <NorBtn
          text={reimburseType ? '新建对公支付单' : '新建报销单'}
          opens={() => push('DocumentEditor', { reimburseType })}
        />
      }
    />
  );
}
