import { Card } from '@/components/Card';
import { coveringInvoices } from './claim';
import { InvoiceStrip } from './InvoiceStrip';
import type { CrmInvoiceRecord } from './records';
import { deleteInvoice, useSavedInvoices } from './savedInvoices';
import { useInvoices } from './useInvoices';

interface CostInvoicesProps {
  /** The cost's. */
  id: string;
  onNew: (invoices: CrmInvoiceRecord[]) => void;
}

/** The invoices of one cost, out of all those of the claim. */
export const CostInvoices = ({ id, onNew }: CostInvoicesProps) => {
  const invoices = coveringInvoices(
    useSavedInvoices(({ savedInvoices }) => savedInvoices),
    id,
  );
  const { add, open } = useInvoices([], 'cost', onNew);
  return (
    <Card title="发票" note={invoices.length ? `${invoices.length} 张` : '拍照后自动填写金额和日期'}>
      <InvoiceStrip
        invoices={invoices}
        onPress={(invoice) => open(invoice, true)}
        onDelete={deleteInvoice}
        onAdd={() => add([id], true)}
      />
    </Card>
  );
};
