import { InvoiceForm } from '@/components/claims/InvoiceForm';
import { asked } from '@/components/claims/invoice';
import { useScreen } from '@/navigation/useScreen';
import { verification } from './invoice';
import type { CrmInvoiceRecord } from './records';

/** An invoice of a claim, to read. */
export default function CrmInvoiceInfoDetail() {
  const { editInvoicePicture } = useScreen<'CrmInvoiceInfoDetail'>().params;
  return (
    <InvoiceForm<CrmInvoiceRecord>
      readOnly
      initial={editInvoicePicture ?? {}}
      asks={asked}
      verify={verification}
      more={[
        { name: 'attrValueText', label: '发票消费类型', kind: 'text' },
        {
          name: 'detailIds',
          label: '关联费用',
          kind: 'link',
          text: ({ detailIds }) => (detailIds?.length ? `已关联 ${detailIds.length} 笔` : '无'),
          open: () => {},
        },
      ]}
    />
  );
}
