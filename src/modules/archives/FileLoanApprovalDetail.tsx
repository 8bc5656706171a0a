/*
 * Shows one loan request and lets an approver pass or refuse it. The list row arrives as the
 * route's `item`; `loadLoan` fetches the record again by its `reqId` and lets the row help out,
 * and `LoanBody` draws the result. The two `decisions` are offered while the record is PENDING,
 * and `decide` turns a press into the request that is sent.
 */
import { me } from '@/api/me';
import { Card } from '@/components/Card';
import { type Decision, DecisionDetail } from '@/components/detail/DecisionDetail';
import { Facts } from '@/components/FormRow';
import { PersonLine } from '@/components/PersonLine';
import { Status } from '@/components/Status';
import { useScreen } from '@/navigation/useScreen';
import { instantNow } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import { momentWords } from '@/utils/momentWords';
import { asItCame } from '@/utils/normalized';
import { withRow } from '@/utils/withRow';
import { type ArchivesReqRecord, DAApiService, type LoanRow } from './api';
import { PASSED, PENDING, REFUSED, stateOf } from './states';

const isOpen = ({ approvalStatus }: ArchivesReqRecord) => approvalStatus === PENDING;

/**
 * Fixes the status first and leaves a function that fits `send`: `decide(REFUSED)` sends
 * `approvalStatus` 3 with the opinion. An empty opinion spreads nothing, so the key `auditOpinion`
 * is then missing from the request.
 */
const decide = (approvalStatus: number) => async (loan: ArchivesReqRecord, auditOpinion: string) => {
  const { userGuid, userName } = await me();
  const { reqId, docId, docName, createUserGuid, createUserName, reason, planReturnTime } = asItCame(loan);
  // `reqId` has to go along: with it the call decides about an existing application, without it
  // the call would apply anew.
  return DAApiService.CreateOrUpdateReq({
    reqId,
    docId,
    docName,
    createUserGuid,
    createUserName,
    reason,
    planReturnTime,
    approvalStatus,
    auditUserId: userGuid,
    auditUserName: userName,
    auditTime: instantNow(),
    ...(auditOpinion && { auditOpinion }),
  });
};

const decisions: Decision<ArchivesReqRecord>[] = [
  {
    text: 'attendance.not_pass_status',
    look: 'danger',
    when: isOpen,
    asks: { title: '拒绝这次借阅', required: '请填写不通过原因' },
    send: decide(REFUSED),
    toast: '审批成功',
  },
  { text: 'attendance.pass_status', when: isOpen, send: decide(PASSED), toast: '审批成功' },
];

/** The record as it stands; some back ends tell its state and its applicant only in the list. */
async function loadLoan(row: LoanRow) {
  const { reqId } = row;
  // Ids are compared as text, so 17 and "17" count as the same loan; without a match `find` gives
  // undefined, and that is what the caller gets.
  const loan = (await DAApiService.ListArchivesReqRecords({ reqId })).find(
    (each) => String(each.reqId) === String(reqId),
  );
  return (
    loan &&
    withRow(loan, row, [
      'approvalStatus',
      'docId',
      'docName',
      'docCusName',
      'createUserGuid',
      'createUserName',
      'createTime',
      'image',
      'reason',
      'planReturnTime',
    ])
  );
}

/** Somebody's wish to borrow a document, for whoever decides about it. */
export default function FileLoanApprovalDetail() {
  const { item } = useScreen<'FileLoanApprovalDetail'>().params;
  return (
    <DecisionDetail<ArchivesReqRecord> load={() => loadLoan(item)} decisions={decisions}>
      {(loan) => <LoanBody {...loan} />}
    </DecisionDetail>
  );
}

const LoanBody = (loan: ArchivesReqRecord) => {
  // An unknown status gives no pair; the empty array then leaves both parts undefined and no stamp
  // is drawn.
  const [tone, word] = stateOf(loan) ?? [];
  return (
    <Card className="flex flex-col gap-4 p-4">
      <PersonLine name={loan.createUserName} url={loan.image} note={momentWords(loan.createTime)}>
        {tone && word && <Status tone={tone}>{word}</Status>}
      </PersonLine>
      <Facts
        rows={[
          ['档案名称', loan.docName],
          ['关联客户', loan.docCusName],
          ['关联合同', loan.docContract],
          ['预计归还', loan.planReturnTime && DateUtils.valueWords(loan.planReturnTime)],
          ['借阅理由', loan.reason],
          ['审批意见', loan.auditOpinion],
        ]}
      />
    </Card>
  );
};
