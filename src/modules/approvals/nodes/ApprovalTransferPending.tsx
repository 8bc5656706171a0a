/*
 * Lists the transfers waiting for the signed-in person and opens the detail screen when a card is
 * pressed. The list fetches page by page and keeps its records raw; each is normalized once for
 * its row key and again for its card, so both work from the same reading of the id. The card then
 * hands that id and a preview of the record to the detail screen.
 */
import { ArrowRight } from 'lucide-react';
import { me } from '@/api/me';
import { EmptyView } from '@/components/EmptyView';
import { Face } from '@/components/Face';
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { push } from '@/navigation/NavigationService';
import { momentWords } from '@/utils/momentWords';
import { ApprovalApi } from '../api';
import { getApprovalStatus } from '../parts/status';
import { normalizeTransfer } from '../parts/transfer';
import type { Raw } from '../parts/values';

const TransferCard = ({ record }: { record: Raw }) => {
  const transfer = normalizeTransfer(record);
  const { transferId, title, approvalCode, createTime, applicantName, applicantDept, reason } = transfer;
  const { transferorName, transferorDept, transfereeName, transfereeDept } = transfer;
  // Empty parts are dropped before joining, so a name without a department leaves no dangling dot:
  // ('李', '') gives '李'.
  const named = (...words: string[]) => words.filter(Boolean).join(' · ');
  // The raw record goes along, not the normalized one. The spread must stand first, so that the
  // two normalized transferee values win over whatever the record holds under those names.
  const preview = { ...record, transfereeName, transfereeDepartmentName: transfereeDept };
  return (
    <RecordCard
      sign={<Face name={transferorName} />}
      title={title}
      status={[getApprovalStatus(transfer.status)[0], transfer.statusText]}
      text={reason}
      who={
        <>
          <span className="flex flex-wrap items-center gap-1 text-soft">
            {named(transferorName, transferorDept)}
            <ArrowRight aria-hidden className="box-16" />
            {named(transfereeName, transfereeDept)}
          </span>
          <span className="block">{`申请人 ${named(applicantName || '未提供', applicantDept)}`}</span>
          {approvalCode}
        </>
      }
      when={momentWords(createTime)}
      onPress={() => push('ApprovalTransferDetail', { transferId: String(transferId), preview })}
    />
  );
};

/** What other approvers have asked the signed-in person about. */
export default function ApprovalTransferPending() {
  // The person is looked up inside the load, so each page waits for me() first and a failure there
  // ends the load before any transfers are requested.
  return (
    <ListScreen<Raw>
      load={async (_, page, size) =>
        ApprovalApi.GetPendingApprovalTransfers({ operatorId: (await me()).personId }, page, size)
      }
      rowKey={(record) => String(normalizeTransfer(record).transferId)}
      row={(record) => <TransferCard record={record} />}
      empty={<EmptyView title="没有等您协审的单据" text="别的审批人想听您的意见时，会出现在这里。" />}
    />
  );
}
