/*
 * Loads one stored document through readDocument, draws it with DocumentView and puts a key in the
 * header that opens a sheet with its QR code. The header is set outside the part that receives the
 * loaded document, so the document reaches the sheet through a ref.
 */
import { QrCode as QrIcon } from 'lucide-react';
import { useRef } from 'react';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { show } from '@/components/overlay/overlay';
import { Sheet } from '@/components/overlay/Sheet';
import { QrCode } from '@/components/QrCode';
import { useHeader } from '@/navigation/useScreen';
import type { ExpenseDocument } from '../records';
import { readDocument } from './api';
import { DocumentView } from './DocumentView';

/** A document to read. `code` is what its QR code says, by which an approver opens it. */
export function DocumentDetail({ row, code }: { row: Parameters<typeof readDocument>[0]; code: string }) {
  // Undefined until the document has been drawn; a sheet opened before that shows its line without
  // the creator's name.
  const shown = useRef<ExpenseDocument>(undefined);
  const showCode = () =>
    show<void>(({ visible, answer }) => (
      <Sheet visible={visible} title="单据二维码" onClose={() => answer()}>
        <div className="flex flex-col items-center gap-3 px-4 pb-6">
          <QrCode text={code} label="单据二维码" />
          <p className="type-15 font-semibold">{shown.current?.creatorName}的费用单</p>
          <p className="type-15 text-soft">审批人在“报销审批”里扫一扫，就能打开这份单据</p>
        </div>
      </Sheet>
    ));
  useHeader({ right: { label: '单据二维码', icon: QrIcon, onPress: () => void showCode() } });
  return (
    <RecordDetail<ExpenseDocument> load={() => readDocument(row)} deps={[row.id]}>
      {(document) => {
        // Written on each drawing, so the sheet reads the document drawn last.
        shown.current = document;
        return <DocumentView document={document} />;
      }}
    </RecordDetail>
  );
}
