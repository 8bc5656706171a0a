import { tellFailure } from '@/api/failures';
import { me } from '@/api/me';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { RecordCard } from '@/components/RecordCard';
import { AppEventNames } from '@/events/app';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { momentWords } from '@/utils/momentWords';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { type ArchivesReqRecord, DAApiService } from './api';
import { CREATE_OR_UPDATE_REQ_AUDIT_REFRESH } from './events';
import { PASSED, REFUSED, stateOf } from './states';

/** The documents that one has borrowed or wants to. */
export default function FileLoanApplyList() {
  return (
    <ListScreen<ArchivesReqRecord>
      load={async (_, page, size) => {
        const { userGuid: OperatorId } = await me();
        return DAApiService.PageArchivesReqRecords({ OperatorId }, page, size);
      }}
      empty="还没有借阅过档案"
      rowKey={({ reqId }) => reqId}
      row={(loan, reload, asRead) => <LoanCard loan={loan} reload={reload} asRead={asRead} />}
      events={[CREATE_OR_UPDATE_REQ_AUDIT_REFRESH, AppEventNames.CATCH_UP]}
      footer={<NorBtn text="借阅档案" onPress={() => push('FileLoanApply')} />}
    />
  );
}

interface LoanCardProps {
  loan: ArchivesReqRecord;
  reload: () => Promise<void>;
  asRead: () => Promise<void>;
}

const LoanCard = ({ loan, reload, asRead }: LoanCardProps) => {
  const { reqId, docName, reason, planReturnTime, approvalStatus, returnTime, auditOpinion, createTime } = loan;
  const giveBack = async () => {
    if (!(await ask(told`归还《${docName}》？`, { fact: '请先把档案交回档案室。', yes: '归还' }))) return;
    try {
      await asRead();
      await DAApiService.ReturnDoc({ reqId });
      ToastUtils.success('已归还');
    } catch (error) {
      tellFailure(error);
    }
    await reload();
  };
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
      {approvalStatus === PASSED && !returnTime && <NorBtn text="归还" look="plain" onPress={giveBack} />}
    </RecordCard>
  );
};
