/*
 * Shows all invoices of a claim draft with their number and sum, and lends that list under the
 * claim's key to the other screens that work on it. Adding, opening and deleting go by the key.
 */
import { useClaimKey } from '@/components/claims/savedInvoices';
import { Yuan } from '@/components/Yuan';
import { loadClaim } from './api';
import { type ClaimDraft, sumsOf } from './claim';
import { InvoiceStrip } from './InvoiceStrip';
import type { CrmInvoiceRecord } from './records';
import { claimInvoices, deleteInvoice } from './savedInvoices';
import { useInvoices } from './useInvoices';

interface ClaimInvoicesProps extends Pick<ClaimDraft, 'items' | 'invoiceDtos'> {
  /** Of a claim that is stored already. */
  id?: string;
  onChange: (invoices: CrmInvoiceRecord[]) => void;
}

/** All invoices of the claim. */
export const ClaimInvoices = ({ id, items, invoiceDtos, onChange }: ClaimInvoicesProps) => {
  const claimKey = useClaimKey();
  // Only a stored claim has invoices to load again; a new one has no id, so load stays undefined.
  claimInvoices.useLending(claimKey, {
    invoices: invoiceDtos,
    onChange,
    load: id ? async () => (await loadClaim(id)).invoiceDtos ?? [] : undefined,
  });
  const { add, open } = useInvoices(claimKey, items, 'claim');
  // Only the invoice sum is wanted, so the items stay empty. It is in cents: 12345 is shown as
  // 123.45.
  const sum = sumsOf({ items: [], invoiceDtos }).invoices;
  return (
    <div>
      <h2 className="type-17 mb-3 flex flex-wrap items-baseline gap-x-2 font-semibold">
        发票
        {invoiceDtos.length > 0 && (
          <>
            <span className="type-13 flex-1 font-normal text-soft">{invoiceDtos.length} 张</span>
            <Yuan value={sum / 100} />
          </>
        )}
      </h2>
      <InvoiceStrip
        invoices={invoiceDtos}
        onPress={open}
        onDelete={(invoice) => deleteInvoice(claimKey, invoice)}
        onAdd={() => add()}
      />
    </div>
  );
};
