import { useEffect } from 'react';
import { Yuan } from '@/components/Yuan';
import { sumsOf } from './claim';
import { InvoiceStrip } from './InvoiceStrip';
import type { CrmExpenseItem, CrmInvoiceRecord } from './records';
import { deleteInvoice, useSavedInvoices } from './savedInvoices';
import { useInvoices } from './useInvoices';

interface ClaimInvoicesProps {
  items: CrmExpenseItem[];
  /** Those of the claim as it was opened, or as the phone has kept it. */
  initial: CrmInvoiceRecord[];
  onChange: (invoices: CrmInvoiceRecord[]) => void;
}

/** All invoices of the claim. The form holds a copy of the shared list, so that it outlives a lost page. */
export const ClaimInvoices = ({ items, initial, onChange }: ClaimInvoicesProps) => {
  const invoices = useSavedInvoices(({ savedInvoices }) => savedInvoices);
  useEffect(() => {
    useSavedInvoices.setState({ savedInvoices: initial });
    const end = useSavedInvoices.subscribe(({ savedInvoices }) => onChange(savedInvoices));
    return () => {
      end();
      useSavedInvoices.getState().clearInvoices();
    };
  }, []);
  const { add, open } = useInvoices(items, 'claim');
  const sum = sumsOf({ items: [], invoiceDtos: invoices }).invoices;
  return (
    <div>
      <h2 className="type-17 mb-3 flex flex-wrap items-baseline gap-x-2 font-semibold">
        发票
        {invoices.length > 0 && (
          <>
            <span className="type-13 flex-1 font-normal text-soft">{invoices.length} 张</span>
            <Yuan value={sum / 100} />
          </>
        )}
      </h2>
      <InvoiceStrip invoices={invoices} onPress={open} onDelete={deleteInvoice} onAdd={() => add()} />
    </div>
  );
};
