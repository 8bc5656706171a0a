import {
  deleteInvoice as deleteFor,
  lentInvoices,
  type StoredInvoices,
  withCorrected,
} from '@/components/claims/savedInvoices';
import { withRecord } from '@/components/claims/withRecord';
import { CrmExpenseApi } from './api';
import type { CrmInvoiceRecord } from './records';

/** All invoices of the open claims. The costs of a claim show those that name them. */
export const claimInvoices = lentInvoices<CrmInvoiceRecord>();

/** Takes up what the server has stored, each invoice once. */
export const keepInvoices = (claimKey: string | undefined, answer: StoredInvoices<CrmInvoiceRecord>) =>
  claimInvoices.change(claimKey, (held) => answer.stored.reduce(withRecord, withCorrected(held, answer)));

export const dropInvoices = (claimKey: string | undefined, ids: (string | undefined)[]) =>
  claimInvoices.change(claimKey, (held) => held.filter(({ id }) => !ids.includes(id)));

/** Deletes one on the server, and so in every claim. */
export async function deleteInvoice(claimKey: string | undefined, invoice: CrmInvoiceRecord) {
  const { id = '' } = invoice;
  await claimInvoices.asRead(claimKey, invoice, (now) => keepInvoices(claimKey, { stored: [now] }));
  await deleteFor(
    () => CrmExpenseApi.deleteInvoice({ id }),
    () => {
      dropInvoices(claimKey, [id]);
    },
  );
}
