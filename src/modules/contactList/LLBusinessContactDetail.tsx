/*
 * Shows the business staff an answered sheet, loaded afresh by the id of the item that was opened,
 * and lets them pass or return it. Both decisions are offered only while the sheet waits for
 * review.
 */
import { type Decision, DecisionDetail } from '@/components/detail/DecisionDetail';
import { useScreen } from '@/navigation/useScreen';
import { type LiaisonSheet, LLApiService } from './api';
import { StaffSheet } from './SheetBody';
import { TO_REVIEW } from './states';

/**
 * Takes the opinion first and returns the function that sends it, so the two decisions share one
 * call: 1 returns the answer, 2 passes it.
 */
const decide =
  (auditOpinion: 1 | 2) =>
  ({ liaisonId }: LiaisonSheet, auditRemarks: string) =>
    LLApiService.ApproveAndCC({ liaisonId, auditOpinion, auditRemarks });
const isOpen = ({ status }: LiaisonSheet) => status === TO_REVIEW;

const decisions: Decision<LiaisonSheet>[] = [
  {
    text: '不通过',
    look: 'danger',
    when: isOpen,
    asks: { title: '不通过这份答复', required: '请写明原因，开发会照着修改', placeholder: '写给开发的话' },
    send: decide(1),
    close: 0,
  },
  { text: '审核通过', when: isOpen, withOpinion: true, send: decide(2), close: 0 },
];

/** Development's answer, for the business staff to pass or to return. */
export default function LLBusinessContactDetail() {
  const { params } = useScreen<'LLBusinessContactDetail'>();
  return (
    <DecisionDetail<LiaisonSheet>
      load={() => LLApiService.GetDetailedToDev({ LiaisonId: params.item.liaisonId })}
      decisions={decisions}
    >
      {(sheet) => <StaffSheet sheet={sheet} />}
    </DecisionDetail>
  );
}
