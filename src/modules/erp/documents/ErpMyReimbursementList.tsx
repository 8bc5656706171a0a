/*
 * Lists the user's own documents in three tabs, one for each StatusEnum, and starts a new one from
 * the footer. Each tab loads through the same function, which adds the user's id to the query. The
 * ordinary row opens the document to read; the first tab has a row of its own that can be swiped
 * to delete and that sends drafts to their form instead.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import type { DrawRow } from '@/components/list/tab';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { SwipeableRow } from '@/components/SwipeableRow';
import type { Deed } from '@/components/useDeed';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { told } from '@/utils/told';
import { myId } from '../api';
import type { DocumentRow } from '../records';
import { DocumentApi } from './api';
import { DocumentCard } from './DocumentCard';

/**
 * Takes the state first and returns the loader for one tab, which then gets the search text, page
 * and size. The search text goes to the service as the filter.
 */
const documents =
  (StatusEnum: 0 | 1 | 2): ListTab<DocumentRow>['load'] =>
  async ({ search: filter }, page, size) =>
    DocumentApi.expensePageOutputs({ StatusEnum, filter, creatorId: await myId() }, page, size);

/**
 * The question shows the title, so that the user sees which document would go; the call itself
 * needs the id alone.
 */
const remove: Deed<DocumentRow> = {
  asks: ({ title }) =>
    ask('删除这份单据？', { fact: told`“${title}”删除后无法恢复。`, yes: '删除单据', no: '先不删除', danger: true }),
  send: ({ id }) => DocumentApi.deleteExpense({ id }),
  toast: '删除成功',
};

/** One's own documents. What isn't submitted can be deleted, and a draft opens in its form. */
export default function ErpMyReimbursementList() {
  const row: DrawRow<DocumentRow> = (preData) => (
    <DocumentCard document={preData} onPress={() => push('ErpMyReimbursementDetail', { preData })} />
  );
  // A missing state counts as 0 and a state that comes as text is turned into a number, so
  // undefined and "0" both open the form. A returned document, state 4, would open to read, yet
  // can be deleted by the same swipe.
  const unsentRow: DrawRow<DocumentRow> = (document, deed) => (
    <SwipeableRow actions={[{ text: '删除', danger: true, onPress: deed(remove) }]}>
      {Number(document.auditStatus ?? 0) === 0 ? (
        <DocumentCard document={document} onPress={() => push('ErpMyReimbursementAdd', { preData: document })} />
      ) : (
        row(document, deed)
      )}
    </SwipeableRow>
  );
  // The params choose the first tab: the form comes here with 'drafts' after keeping a document
  // and with 'waiting' after submitting one.
  return (
    <ListScreen<DocumentRow>
      tabs={[
        { key: 'drafts', label: '未提交', count: 'total', load: documents(0), row: unsentRow },
        { key: 'waiting', label: '待审核', count: 'total', load: documents(1) },
        { key: 'done', label: '已完成', count: 'total', load: documents(2) },
      ]}
      firstTab={useScreen<'ErpMyReimbursementList'>().params.tab}
      rowKey={({ id }) => id}
      row={row}
      search={{ placeholder: '费用标题' }}
      empty={<EmptyView title="没有报销单" text="拍下发票，逐笔记下费用，就可以报销" />}
      footer={<NorBtn text="新建报销" opens={() => push('ErpMyReimbursementAdd')} />}
    />
  );
}
