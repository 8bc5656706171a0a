/*
 * Shows an approver the documents that wait, those passed and those returned, and opens a document
 * from its scanned QR code. The tabs share one loader and differ in the auditStatus they ask for.
 * Rows and codes lead to the same two screens: the one for deciding while a document is open, the
 * one for reading otherwise.
 */
import { ScanLine } from 'lucide-react';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { useAsk } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { openScanned } from '@/scan/openScanned';
import { ToastUtils } from '@/utils/toast';
import { myId } from '../api';
import type { DocumentRow } from '../records';
import { DocumentApi } from './api';
import { DocumentCard } from './DocumentCard';
import { isOpen } from './document';
import { documentIn } from './documentCode';

/**
 * There is no search field on this list, so the first argument goes unused. The approver's id is
 * awaited on each load.
 */
const documents =
  (auditStatus: 1 | 3 | 4): ListTab<DocumentRow>['load'] =>
  async (_, page, size) =>
    DocumentApi.auditExpensePageOutputs({ auditStatus, title: '', AuditorId: await myId() }, page, size);

/** Opens the document that a code names, or whatever else it says. */
function openCode(text: string) {
  // Three outcomes: undefined for a text that isn't a document's code, 'broken' for a code that
  // can't be read, or the document. The first two have to be dealt with before its state can be
  // looked at.
  const document = documentIn(text);
  if (!document) return openScanned(text);
  if (document === 'broken') return ToastUtils.info('二维码异常', 1);
  // The next approver may scan it too, once the first one has agreed.
  const isWaiting = document.auditStatus !== undefined && isOpen(document);
  // A code with state 1 or 2 leads to the decision, one with 3 or with no state to reading. isOpen
  // alone takes a missing state for 1, so without the test for undefined the code on the
  // approver's reading screen, which holds only an id, would lead to a decision.
  return push(isWaiting ? 'ErpReimbursementAuditDetailApprove' : 'ErpMyReimbursementDetail', { preData: document });
}

/** What waits for an approver, and what they have decided. A document's code opens it as well. */
export default function ErpReimbursementAuditList() {
  const scan = useAsk('BarcodeScanner', openCode);
  return (
    <ListScreen<DocumentRow>
      tabs={[
        {
          key: 'waiting',
          label: '待审批',
          badge: 'total',
          load: documents(1),
          // The row for this tab alone; the other two fall back on the list's own row, which opens
          // the document to read.
          row: (preData) => (
            <DocumentCard document={preData} onPress={() => push('ErpReimbursementAuditDetailApprove', { preData })} />
          ),
        },
        { key: 'passed', label: '审批通过', count: 'total', load: documents(3) },
        { key: 'returned', label: '驳回', count: 'total', load: documents(4) },
      ]}
      rowKey={({ id }) => id}
      row={(preData) => (
        <DocumentCard document={preData} onPress={() => push('ErpMyReimbursementDetail', { preData })} />
      )}
      head={{ buttons: [{ label: '扫单据二维码', icon: ScanLine, onPress: () => scan() }] }}
      empty={<EmptyView title="都处理完了" text="有人提交报销时会出现在这里" />}
    />
  );
}
