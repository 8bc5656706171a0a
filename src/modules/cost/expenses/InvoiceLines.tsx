/*
 * Draws amounts as a list of titled rows, and invoices as a special case of it. InvoiceLines turns
 * invoices into plain row data and leaves the drawing to Lines, which knows nothing about
 * invoices. Whether a row can be pressed depends on its onPress alone.
 */
import { ChevronRight } from 'lucide-react';
import { Amount } from '@/components/claims/CostLine';
import { wholeDays } from '@/components/wholeDays';
import { money } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { invoiceWords, type PricedInvoice } from './invoice';

/**
 * The amount may be a number or finished text; InvoiceLines uses text to put a currency code
 * before the figure.
 */
interface LinesProps {
  lines: { title: string; note?: string; amount?: number | string; onPress?: () => void }[];
}

/** What an amount is made of. */
export const Lines = ({ lines }: LinesProps) => (
  <ul className="divide-y divide-line">
    {lines.map(({ title, note, amount, onPress }, place) => {
      // A row without an action is a plain div, so the keyboard doesn't stop at it. The button's
      // type is set along with its handler, which keeps it from submitting a form around it.
      const Tag = onPress ? 'button' : 'div';
      return (
        <li key={place}>
          <Tag
            {...(onPress && { type: 'button' as const, onClick: onPress })}
            className="flex w-full items-center gap-2 py-2 text-left wrap-anywhere"
          >
            <span className="min-w-0 flex-1">
              <span className="flex flex-wrap items-baseline justify-between gap-x-2">
                <span className="type-15">{title}</span>
                <Amount value={amount} />
              </span>
              {note && <span className="type-13 block text-soft">{wholeDays(note)}</span>}
            </span>
            {onPress && <ChevronRight aria-hidden className="box-20 text-mute" />}
          </Tag>
        </li>
      );
    })}
  </ul>
);

/** Invoices by their figures; a press shows the picture of one that has it. */
export const InvoiceLines = ({ invoices }: { invoices: readonly PricedInvoice[] }) => (
  <Lines
    lines={invoices.map((invoice) => {
      // A currency is present just where it isn't yuan. An invoice without a picture gets no
      // onPress and so no chevron.
      const { invoiceNo, invoiceAmount, invoiceDate, currency, invoiceImageUrl: url } = invoice;
      return {
        title: invoiceWords(invoice),
        note: [invoiceNo, DateUtils.dayWords(invoiceDate)].filter(Boolean).join(' · '),
        amount: currency ? `${currency} ${money(invoiceAmount)}` : invoiceAmount,
        onPress: url ? () => push('ImageViewerScreen', { images: [{ url }], index: 0 }) : undefined,
      };
    })}
  />
);
