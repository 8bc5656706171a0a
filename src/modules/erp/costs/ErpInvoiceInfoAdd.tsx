/*
 * Uploads a single invoice and answers with what the service returns for it. With
 * editInvoicePicture the form starts from the newest state of that invoice; otherwise it starts
 * from a picture just taken, whose contents are recognised.
 */
import { erpFile, filesRootOf } from '@/api/fileGroups';
import { InvoiceForm } from '@/components/claims/InvoiceForm';
import { asked, invoiceIn, sameNumber, totalFault } from '@/components/claims/invoice';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { ErpApiService } from '../api';
import type { ErpInvoice } from '../records';
import { withAddress } from './invoice';
import { documentInvoices } from './savedInvoices';

/** An invoice of a cost: a new one, which its picture fills in, or one to be corrected. It is stored at once. */
export default function ErpInvoiceInfoAdd() {
  const { params } = useScreen<'ErpInvoiceInfoAdd'>();
  const { claimKey, invoiceDtos = [], invoicePicture, editInvoicePicture: before } = params;
  const answer = useAnswer<'ErpInvoiceInfoAdd'>();
  // Stays a path, while the form works with the full address. The send step puts it back, or the
  // address would be stored in its place.
  const path = invoicePicture?.filePath ?? before?.url;
  // Looks in the cost's own invoices and in those of the whole document. Only a new invoice is
  // checked, since a corrected one would find itself.
  const isTaken = (invoice: ErpInvoice) =>
    invoiceDtos.some((held) => sameNumber(held, invoice)) || documentInvoices.isTaken(claimKey, invoice);
  return (
    <InvoiceForm<ErpInvoice>
      initial={
        before
          ? async () => withAddress(await documentInvoices.newest(claimKey, before))
          : { url: erpFile(path), filesRoot: invoicePicture && filesRootOf(invoicePicture.controlId) }
      }
      asks={asked}
      recognise={
        invoicePicture && !before
          ? async () => invoiceIn(await ErpApiService.recognizeGeneralInvoice({ ImageUrl: erpFile(path) ?? '' }))
          : undefined
      }
      check={(invoice) =>
        totalFault(invoice) ?? (!before && isTaken(invoice) ? { number: `发票号:${invoice.number}已存在!` } : undefined)
      }
      submitText="上传发票"
      send={async (invoice) => {
        const { filesRoot: root } = invoice;
        const filesRoot = before && root ? { ...root, mode: 2 as const } : root;
        const stored = { ...invoice, url: path, filesRoot };
        const invoiceDtos = await ErpApiService.uploadInvoice({ expenseId: before?.id, invoiceDtos: [stored] });
        // The old id tells the caller which invoice to replace, as the stored one may have a new
        // id. It is undefined for a new invoice.
        answer({ stored: invoiceDtos, before: before?.id });
      }}
      done={{ toast: '发票上传成功' }}
    />
  );
}
