/*
 * Shows one invoice in the shared invoice form, set to read only, with its type and the number of
 * linked costs as plain text.
 */
import { InvoiceForm } from '@/components/claims/InvoiceForm';
import { asked } from '@/components/claims/invoice';
import { useScreen } from '@/navigation/useScreen';
import { verification } from './invoice';
import type { CrmInvoiceRecord } from './records';

/** An invoice of a claim, to read. */
export default function CrmInvoiceInfoDetail() {
  const { editInvoicePicture: invoice } = useScreen<'CrmInvoiceInfoDetail'>().params;
  // Two ids read 已关联 2 笔; an empty or absent list reads 无.
  const costs = invoice?.detailIds?.length;
  return (
    <InvoiceForm<CrmInvoiceRecord & { costs: string }>
      readOnly
      initial={{ ...invoice, costs: costs ? `已关联 ${costs} 笔` : '无' }}
      asks={asked}
      verify={verification}
      more={[
        { name: 'attrValueText', label: '发票消费类型', kind: 'text' },
        { name: 'costs', label: '关联费用', kind: 'text' },
      ]}
    />
  );
}
