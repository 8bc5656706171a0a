/*
 * Shows one claim and offers what its state and its reader allow. Loading brings the order
 * together with whether the reader is its applicant, and the actions test that pair. Drafts can be
 * deleted, edited and submitted, other editable claims cancelled or edited, and pending ones
 * withdrawn; a colleague sees the claim with no actions.
 */
import { goOnAfter, refusal } from '@/api/ApiException';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { CostApi, costPerson } from '../api';
import { rateFault } from '../money';
import type { Order } from '../records';
import { ReimbursementApi } from './api';
import { expenseId, inFull } from './claim';
import { OrderView } from './OrderView';
import { isEditable, STATUS, stateOf } from './state';

interface Shown {
  order: Order;
  isMine: boolean;
}
/**
 * Ownership comes first: a claim in an editable state still offers nothing to somebody else.
 */
const isOpen = ({ order, isMine }: Shown) => isMine && isEditable(order);
/**
 * Parts the editable claims in two. A draft is deleted, while one that has left that state is
 * cancelled, so the two actions never stand side by side.
 */
const isNew = ({ order }: Shown) => stateOf(order) === 'draft';

/** A claim of one's own, or one that a colleague shares. */
export default function DocumentDetail() {
  const { documentId: id } = useScreen<'DocumentDetail'>().params;
  // Shared by two actions whose conditions exclude each other, so that editing is plain on a draft
  // and in the default look on a claim that was sent back.
  const edit = {
    text: '编辑',
    opens: ({ order }: Shown) => push('DocumentEditor', { documentId: id, reimburseType: order.reimburseType }),
  };
  return (
    <RecordDetail<Shown>
      load={async () => {
        // Whoever isn't known there may read it all the same.
        const [order, person] = await Promise.all([CostApi.getOrder({ id }), costPerson().catch(goOnAfter)]);
        // If the person couldn't be loaded, this is false and every action disappears, while the
        // order is still shown. A failure to load the order itself is not caught here.
        return { order, isMine: !!person && order.applicantUserId === person.userId };
      }}
      deps={[id]}
      actions={[
        {
          text: '撤回',
          look: 'plain',
          when: ({ order, isMine }) => isMine && stateOf(order) === 'pending',
          question: '撤回这份报销单？',
          fact: '撤回后可以修改，再重新提交。',
          send: () => ReimbursementApi.withdrawOrder({ id }),
          toast: '已撤回',
        },
        {
          text: '删除',
          look: 'danger',
          when: (shown) => isOpen(shown) && isNew(shown),
          question: '删除这份草稿？',
          fact: '里面的费用回到账本。',
          send: () => ReimbursementApi.deleteOrder({ id }),
          toast: '已删除',
          close: 1,
        },
        {
          text: '作废',
          look: 'danger',
          when: (shown) => isOpen(shown) && !isNew(shown),
          question: '作废这份报销单？',
          fact: '里面的费用回到账本。',
          send: () => ReimbursementApi.cancelOrder({ id }),
          toast: '已作废',
          close: 1,
        },
        { ...edit, look: 'plain', when: (shown) => isOpen(shown) && isNew(shown) },
        // What was sent back wants to be corrected first.
        { ...edit, when: (shown) => isOpen(shown) && !isNew(shown) },
        {
          text: '提交',
          when: (shown) => isOpen(shown) && isNew(shown),
          // Runs before the claim is submitted. It throws a refusal if a rate is missing, and
          // otherwise returns the function that sends.
          prepare: async ({ order }) => {
            // The rows of a claim may leave a rate out.
            const unclear = (order.expenses ?? []).filter((expense) => rateFault([expense]));
            // Only the expenses whose rows show a fault are read again in full. Of five with one
            // unclear, one is fetched, and its full record decides whether the claim may go.
            const fault = rateFault(await inFull(unclear.map(expenseId)));
            if (fault) throw refusal(fault);
            return () => ReimbursementApi.submitOrder({ id });
          },
          toast: '已提交，等待审批',
        },
      ]}
    >
      {({ order, isMine }) => <OrderView order={order} status={STATUS[stateOf(order)]} isMine={isMine} />}
    </RecordDetail>
  );
}
