/*
 * Draws invoice pictures as small square buttons, with a corner button to delete each one and a
 * last tile to add another. The two extra kinds of button appear only when the parent passes the
 * matching callback, so the same strip serves for reading and for editing. It holds no list of its
 * own: what it shows changes only when the parent passes other invoices.
 */
import { Camera, FileText, X } from 'lucide-react';
import { ShiftGuard } from '@/components/list/ShiftGuard';
import { MyImage } from '@/components/MyImage';
import { useOnePress } from '@/components/useOnePress';
import type { CrmInvoiceRecord } from './records';

interface InvoiceStripProps {
  invoices: CrmInvoiceRecord[];
  onPress: (invoice: CrmInvoiceRecord) => void;
  /**
   * Without it the pictures carry no delete button.
   */
  onDelete?: (invoice: CrmInvoiceRecord) => Promise<void>;
  /** Without it none is added. */
  onAdd?: () => Promise<void>;
}

/** The pictures of invoices in a row. */
export const InvoiceStrip = ({ invoices, onPress, onDelete, onAdd }: InvoiceStripProps) => {
  // Both hooks run even when their callback is missing, because React needs the same hooks on
  // every render; the buttons below are what depend on the callbacks.
  const { press: remove } = useOnePress(onDelete);
  const { press: add } = useOnePress(onAdd);
  return (
    <ShiftGuard className="flex flex-wrap gap-3">
      {invoices.map((invoice, place) => {
        // Read aloud with the button. A missing or empty number gives way to the position, so the
        // third picture is then called "3".
        const name = invoice.number || String(place + 1);
        return (
          <span key={invoice.id ?? place} className="relative">
            <button
              type="button"
              aria-label={`查看发票 ${name}`}
              onClick={() => onPress(invoice)}
              className="box-56 grid place-items-center overflow-hidden rounded-m bg-fill"
            >
              <MyImage
                source={invoice.url}
                className="size-full object-cover"
                fallback={<FileText aria-hidden className="box-24 text-soft" />}
              />
            </button>
            {onDelete && (
              <button
                type="button"
                aria-label={`删除发票 ${name}`}
                onClick={() => remove(invoice)}
                className="absolute -top-2 -right-2 grid size-8 place-items-center"
              >
                <X aria-hidden className="box-20 rounded-full bg-ink/80 p-1 text-white" strokeWidth={2.4} />
              </button>
            )}
          </span>
        );
      })}
      {onAdd && (
        <button
          type="button"
          aria-label="添加发票"
          onClick={() => add()}
          className="box-56 grid place-items-center rounded-m bg-warm-pale text-warm shadow-edge active:opacity-60"
        >
          <Camera aria-hidden className="box-24" />
        </button>
      )}
    </ShiftGuard>
  );
};
