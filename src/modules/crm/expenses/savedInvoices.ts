import { deleteInvoice as deleteFor, savedInvoiceStore } from '@/components/claims/savedInvoices';
import { withRecord } from '@/components/claims/withRecord';
import { emit } from '@/events/bus';
import { CrmRefreshEvents } from '../events';
import { ExpenseApi } from './api';
import { handleInvoiceAssociationExpense } from './claim';
import type { CrmInvoiceRecord } from './records';

/** All invoices of the claim that is open in the form. Its costs show those that name them. */
export const useSavedInvoices = savedInvoiceStore<CrmInvoiceRecord>();

const change = (next: (held: CrmInvoiceRecord[]) => CrmInvoiceRecord[]) =>
  useSavedInvoices.setState(({ savedInvoices }) => ({ savedInvoices: next(savedInvoices) }));

/** Takes up what the server has stored, each invoice once. */
export const keepInvoices = (stored: CrmInvoiceRecord[]) => change((held) => stored.reduce(withRecord, held));

export const dropInvoices = (ids: (string | undefined)[]) =>
  change((held) => held.filter(({ id }) => !ids.includes(id)));

/** No invoice names a cost that has left the claim. */
export const dropCosts = (ids: string[]) => change((held) => handleInvoiceAssociationExpense(held, ids));

/** Deletes one on the server, and so in every claim. */
export const deleteInvoice = ({ id = '' }: CrmInvoiceRecord) =>
  deleteFor(
    () => ExpenseApi.deleteInvoice({ id }),
    () => {
      dropInvoices([id]);
      emit(CrmRefreshEvents.EXPENSE_EDIT_REFRESH);
    },
  );
