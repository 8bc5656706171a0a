import { deleteInvoice as deleteFor, lentInvoices } from '@/components/claims/savedInvoices';
import { withRecord } from '@/components/claims/withRecord';
import { emit } from '@/events/bus';
import { CrmRefreshEvents } from '../events';
import { ExpenseApi } from './api';
import type { CrmInvoiceRecord } from './records';

/** All invoices of the open claims. The costs of a claim show those that name them. */
export const claimInvoices = lentInvoices<CrmInvoiceRecord>();

/** Takes up what the server has stored, each invoice once. */
export const keepInvoices = (claimKey: string | undefined, stored: CrmInvoiceRecord[]) =>
  claimInvoices.change(claimKey, (held) => stored.reduce(withRecord, held));

export const dropInvoices = (claimKey: string | undefined, ids: (string | undefined)[]) =>
  claimInvoices.change(claimKey, (held) => held.filter(({ id }) => !ids.includes(id)));

/** Deletes one on the server, and so in every claim. */
export const deleteInvoice = (claimKey: string | undefined, { id = '' }: CrmInvoiceRecord) =>
  deleteFor(
    () => ExpenseApi.deleteInvoice({ id }),
    () => {
      dropInvoices(claimKey, [id]);
      emit(CrmRefreshEvents.EXPENSE_EDIT_REFRESH);
    },
  );
