/*
 * Turns an answer about a hand-over into one flat record, whatever nesting it arrives in. It first
 * locates the hand-over, then the document, then that document's summary, and each step builds on
 * the one before. Fields are then picked from the part that owns them, several falling back to the
 * other part or to a fixed text. Permissions are true only where the answer says exactly true.
 */
import { codeIn, getApprovalStatus } from './status';
import { firstOf, normalizeApprovalTitle, pick, type Raw } from './values';

/** Where the answer about a hand-over keeps the document that was handed over. */
const documentOf = (record: Raw | undefined): Raw | undefined =>
  record?.approval ?? record?.approvalDetail ?? record?.approvalSummary ?? record?.sourceApproval;

/** What one approver has asked another about, in whichever of its forms the back end tells it. */
export function normalizeTransfer(raw: Raw, preview: Raw = {}) {
  // A flat answer is its own hand-over.
  const transfer: Raw = raw.transfer ?? raw.transferInfo ?? raw;
  // The document beside the hand-over is preferred to one inside it. In { transferInfo: { id: 4 },
  // approvalSummary: { title } } the summary is found on the outer record.
  const approval: Raw = documentOf(raw) ?? documentOf(transfer) ?? transfer.task ?? raw;
  // A document without a nested summary serves as its own.
  const summary: Raw = approval.summary ?? approval.approvalSummary ?? approval.task ?? approval;
  const words = pick(transfer, 'statusText transferStatusText');
  // A bare number gives no code, so status 3 with the words "已撤回" becomes "已撤回". The status can
  // therefore hold words as well as codes, and with neither told it is PENDING.
  const status = codeIn(pick(transfer, 'status transferStatus')) || codeIn(words) || 'PENDING';
  return {
    raw,
    approval,
    transferId: pick(transfer, 'transferId id'),
    transferNo: pick(transfer, 'transferNo transferCode code', '转签协审'),
    taskId: pick(transfer, 'taskId approvalTaskId', pick(summary, 'taskId id')),
    title: normalizeApprovalTitle(
      pick(transfer, 'title approvalTitle documentTitle', pick(summary, 'title name', '审批事项')),
    ),
    approvalCode: pick(
      transfer,
      'approvalCode documentNo billNo',
      pick(summary, 'approvalCode documentNo billNo', '—'),
    ),
    approvalType: normalizeApprovalTitle(pick(summary, 'typeText businessTypeText type businessType')),
    amount: Number(pick(summary, 'amount')) || 0,
    risk: pick(summary, 'risk'),
    owner: pick(summary, 'owner'),
    applicantName: pick(
      summary,
      'applicantName person creatorName personName',
      pick(transfer, 'applicantName creatorName'),
    ),
    applicantDept: pick(
      summary,
      'applicantDepartmentName dept departmentName',
      pick(transfer, 'applicantDepartmentName departmentName'),
    ),
    approvalTime: pick(summary, 'time submittedTime createTime applyTime'),
    approvalPurpose: pick(summary, 'purpose reason'),
    transferorName: pick(transfer, 'transferorName operatorName', '未提供'),
    transferorDept: pick(transfer, 'operatorDepartmentName transferorDepartmentName'),
    transfereeName: pick(transfer, 'transfereeName assigneeName', preview.transfereeName ?? '未提供'),
    transfereeDept: pick(
      transfer,
      'transfereeDepartmentName assigneeDepartmentName',
      preview.transfereeDepartmentName ?? '',
    ),
    reason: pick(transfer, 'reason transferReason', '未填写转签原因'),
    opinion: pick(transfer, 'opinion decisionOpinion'),
    status,
    statusText: words || (status === 'PENDING' ? '待协审' : getApprovalStatus(status)[1]),
    createTime: pick(transfer, 'createTime createdTime transferTime applyTime'),
    handledTime: pick(transfer, 'handledTime decisionTime completedTime'),
    version: firstOf(transfer, 'version transferVersion expectedVersion'),
    canAgree: (raw.canAgree ?? raw.actions?.canAgree) === true,
    canReject: (raw.canReject ?? raw.actions?.canReject) === true,
  };
}
