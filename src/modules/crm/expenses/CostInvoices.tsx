import { type RefObject, useEffect, useRef } from 'react';
import { Card } from '@/components/Card';
import { coveringInvoices } from './claim';
import { InvoiceStrip } from './InvoiceStrip';
import type { CrmInvoiceRecord } from './records';
import { claimInvoices, deleteInvoice, dropInvoices } from './savedInvoices';
import { useInvoices } from './useInvoices';

interface CostInvoicesProps {
  /** The key of the claim's invoices. */
  claimKey?: string;
  /** The cost's. */
  id: string;
  /** The ids of those that were added while its form was open, and whether the claim has taken it over with them. */
  uploaded: string[];
  isTaken: RefObject<boolean>;
  onNew: (invoices: CrmInvoiceRecord[]) => void;
}

/** The invoices of one cost, out of all those of the claim. */
export const CostInvoices = ({ claimKey, id, uploaded, isTaken, onNew }: CostInvoicesProps) => {
  const latest = useRef(uploaded);
  latest.current = uploaded;
  // What was added to a cost that is then left goes with it.
  useEffect(() => () => void (isTaken.current || dropInvoices(claimKey, latest.current)), []);
  const invoices = coveringInvoices(claimInvoices.useInvoices(claimKey), id);
  const { add, open } = useInvoices(claimKey, [], 'cost', onNew);
  return (
    <Card title="发票" note={invoices.length ? `${invoices.length} 张` : '拍照后自动填写金额和日期'}>
      <InvoiceStrip
        invoices={invoices}
        onPress={(invoice) => open(invoice, true)}
        onDelete={(invoice) => deleteInvoice(claimKey, invoice)}
        onAdd={() => add([id], true)}
      />
    </Card>
  );
};
