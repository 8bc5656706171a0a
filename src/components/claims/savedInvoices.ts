import { create } from 'zustand';
import { ApiException } from '@/api/ApiException';
import { ToastUtils } from '@/utils/toast';
import type { Invoice } from './invoice';

/** The invoices that were gathered for the open claim, so that none is entered twice. */
export interface SavedInvoiceStore<Kept extends Invoice> {
  savedInvoices: Kept[];
  /** Adds it, unless one with its id is there; true says so. */
  addSingleInvoice: (invoice: Kept) => boolean;
  /** Adds all, or none when one of them is there; answers the ids of those. */
  addMultipleInvoices: (invoices: Kept[]) => string[];
  /** Whether another invoice has the same number. */
  handleUploadInvoice: (invoice: Kept) => boolean;
  /** Replaces the one with its id. One without an id is added, unless its number is there; true says so. */
  handleUploadInvoice2: (invoice: Kept) => boolean;
  updateInvoiceByUUID: (invoice: Kept) => void;
  updateInvoicesByUUID: (invoices: Kept[]) => void;
  clearInvoices: () => void;
  /** Removes all that have this number. */
  deleteInvoiceItem: (number?: string) => void;
}

/**
 * Each kind of claim has a list of its own:
 *
 *     export const useSavedInvoices = savedInvoiceStore<CrmInvoice>();
 *     useSavedInvoices.getState().handleUploadInvoice(invoice)
 */
export const savedInvoiceStore = <Kept extends Invoice = Invoice>() =>
  create<SavedInvoiceStore<Kept>>((set, get) => {
    const change = (next: (held: Kept[]) => Kept[]) => set({ savedInvoices: next(get().savedInvoices) });
    const holds = ({ id }: Kept) => get().savedInvoices.some((held) => held.id === id);
    const replace = (invoices: Kept[]) =>
      change((held) => held.map((old) => invoices.find(({ id }) => id === old.id) ?? old));
    const add = (...invoices: Kept[]) => change((held) => [...held, ...invoices]);
    const isNumberTaken = ({ id, number }: Kept) =>
      get().savedInvoices.some((held) => held.number === number && (!id || held.id !== id));
    return {
      savedInvoices: [],
      addSingleInvoice(invoice) {
        const isHeld = holds(invoice);
        if (!isHeld) add(invoice);
        return isHeld;
      },
      addMultipleInvoices(invoices) {
        const held = invoices.filter((invoice) => invoice.id && holds(invoice));
        if (!held.length) add(...invoices);
        return held.map(({ id }) => id!);
      },
      handleUploadInvoice: isNumberTaken,
      handleUploadInvoice2(invoice) {
        if (invoice.id) replace([invoice]);
        else if (isNumberTaken(invoice)) return true;
        else add(invoice);
        return false;
      },
      updateInvoiceByUUID(invoice) {
        const place = get().savedInvoices.findIndex(({ id }) => id === invoice.id);
        if (place >= 0) change((held) => held.with(place, invoice));
      },
      updateInvoicesByUUID: replace,
      clearInvoices: () => change(() => []),
      deleteInvoiceItem: (number) => change((held) => held.filter((invoice) => invoice.number !== number)),
    };
  });

/**
 * Deletes an invoice, and takes it out of the open claim. It leaves the claim also when no answer came: it may be gone, and
 * nobody is paid for an invoice that isn't there.
 */
export async function deleteInvoice(remove: () => Promise<unknown>, forget: () => void) {
  try {
    await remove();
  } catch (error) {
    if (error instanceof ApiException && error.mayHaveArrived) forget();
    throw error;
  }
  forget();
  ToastUtils.info('删除成功', 1);
}
