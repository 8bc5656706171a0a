/*
 * Lists the loans of the signed-in user and lets an approved one be given back. The list wraps
 * giveBack into a handler for each row, which asks first and then sends; the card decides whether
 * its key is shown at all.
 */
import { me } from '@/api/me';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { RecordCard } from '@/components/RecordCard';
import type { Deed } from '@/components/useDeed';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { momentWords } from '@/utils/momentWords';
import { told } from '@/utils/told';
import { type ArchivesReqRecord, DAApiService } from './api';
import { PASSED, REFUSED, stateOf } from './states';

/** The documents that one has borrowed or wants to. */
export default function FileLoanApplyList() {
  return (
    <ListScreen<ArchivesReqRecord>
      load={async (_, page, size) => {
        // Asked for with each page, as the request needs the user's id to narrow the records to
        // their own.
        const { userGuid: OperatorId } = await me();
        return DAApiService.PageArchivesReqRecords({ OperatorId }, page, size);
      }}
      empty="还没有借阅过档案"
      rowKey={({ reqId }) => reqId}
      row={(loan, deed) => <LoanCard loan={loan} onReturn={deed(giveBack)} />}
      footer={<NorBtn text="借阅档案" opens={() => push('FileLoanApply')} />}
    />
  );
}

/**
 * The question also reminds the user to hand in the paper, because the request itself only records
 * the return.
 */
const giveBack: Deed<ArchivesReqRecord> = {
  asks: ({ docName }) => ask(told`归还《${docName}》？`, { fact: '请先把档案交回档案室。', yes: '归还' }),
  send: ({ reqId }) => DAApiService.ReturnDoc({ reqId }),
  toast: '已归还',
};

const LoanCard = ({ loan, onReturn }: { loan: ArchivesReqRecord; onReturn: () => unknown }) => {
  const { docName, reason, planReturnTime, approvalStatus, returnTime, auditOpinion, createTime } = loan;
  // The opinion appears only on a refused loan, and the return key only on a passed one without a
  // return time, so a loan already returned can't be given back twice from here.
  return (
    <RecordCard
      title={docName}
      status={stateOf(loan)}
      text={
        <>
          {reason}
          {approvalStatus === REFUSED && auditOpinion && (
            <span className="block text-alert">审批意见：{auditOpinion}</span>
          )}
        </>
      }
      who={planReturnTime && `预计归还 ${DateUtils.valueWords(planReturnTime)}`}
      when={momentWords(createTime)}
    >
      {approvalStatus === PASSED && !returnTime && <NorBtn text="归还" look="plain" onPress={onReturn} />}
    </RecordCard>
  );
};
