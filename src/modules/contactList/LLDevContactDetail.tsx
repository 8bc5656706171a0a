/*
 * Shows development one sheet, loaded afresh by its id, with the actions its status allows. A new
 * one can be rejected here or answered on another screen; one that failed or waits for review can
 * have its answer changed.
 */
import { type DetailAction, RecordDetail } from '@/components/detail/RecordDetail';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { type LiaisonSheet, LLApiService } from './api';
import { StaffSheet } from './SheetBody';
import { FAILED, TO_REVIEW } from './states';

const isNew = ({ status }: LiaisonSheet) => status === 0;
/**
 * Hands over the whole item, since the reply screen reads both its id and its list of pictures.
 */
const answer = (item: LiaisonSheet) => push('LLDevLeaderDispatchingReply', { item });

const actions: DetailAction<LiaisonSheet>[] = [
  {
    text: '需求驳回',
    look: 'danger',
    when: isNew,
    send: LLApiService.RejectDemand,
    toast: '需求驳回成功',
    close: 1,
  },
  { text: '受理答复', when: isNew, opens: answer },
  { text: '修改答复', when: ({ status }) => status === FAILED || status === TO_REVIEW, opens: answer },
];

/** A demand as development sees it: rejects it, answers it, changes the answer. */
export default function LLDevContactDetail() {
  const { params } = useScreen<'LLDevContactDetail'>();
  return (
    <RecordDetail<LiaisonSheet>
      load={() => LLApiService.GetDetailedToDev({ LiaisonId: params.item.liaisonId })}
      actions={actions}
    >
      {(sheet) => <StaffSheet sheet={sheet} />}
    </RecordDetail>
  );
}
