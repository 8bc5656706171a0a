/*
 * Stores, changes and deletes people's own invoices and reads new ones from a picture. Changing
 * and deleting both go through own, which ties an invoice to its creator and to the state of the
 * documents that use it.
 */
import type { ErpInvoice } from '../../../src/modules/erp/records';
import type { Company, Person } from '../base/company';
import { keepFiles } from '../base/erp';
import { isAmount, numberOf, readInvoice } from '../base/invoices';
import { allow, refuse } from '../base/sandbox';
import { at, erp } from './backEnd';
import { documents, type InvoiceRecord, invoices, stateOf } from './records';

/**
 * Takes creatorId off, so that it stays on the server.
 */
export const forPhones = ({ creatorId, ...invoice }: InvoiceRecord): ErpInvoice => invoice;

/** An invoice that its owner may still change: nobody decides about it. */
function own(company: Company, me: Person, id: string) {
  const invoice = invoices(company).get(id);
  allow(invoice.creatorId === me.userGuid, '只能处理自己的发票');
  // Any state but 0 locks the invoice, even passed or returned; drafts that use it don't.
  const isSubmitted = documents(company).all.some(
    (document) => stateOf(document) && document.lines.some(({ invoiceIds }) => invoiceIds.includes(id)),
  );
  if (isSubmitted) refuse('单据已提交，发票不能再修改');
  return invoice;
}

erp.post(at('uploadInvoice'), 'invoiceDtos', ({ company, me, args }) =>
  (args.invoiceDtos as ErpInvoice[]).map(({ id, ...invoice }) => {
    if (!invoice.typeDescription || !invoice.number || !isAmount(invoice.total)) refuse('发票信息不完整');
    const typed = { ...invoice, number: numberOf(invoice.number), total: Number(invoice.total) };
    // With an id an existing invoice is changed, without one a new invoice is added for the
    // caller. The files follow afterwards because they are kept under the stored id.
    const stored = id
      ? invoices(company).change(own(company, me, id).id, typed)
      : invoices(company).add({ ...typed, creatorId: me.userGuid });
    keepFiles(company, stored.id, invoice.filesRoot);
    if (stored.filesRoot) stored.filesRoot = { ...stored.filesRoot, fkId: stored.id };
    return forPhones({ ...stored });
  }),
);
erp.post(at('deleteInvoice'), 'id', ({ company, me, args }) => {
  // Somebody may ask again who has heard nothing.
  if (invoices(company).find(args.id)) invoices(company).remove(own(company, me, args.id).id);
});
erp.post(at('recognizeGeneralInvoice'), 'ImageUrl', ({ company, args }) => readInvoice(company, args.ImageUrl));
