import { useEffect, useLayoutEffect } from 'react';
import { create } from 'zustand';
import { ApiException } from '@/api/ApiException';
import { useRoute } from '@/navigation/screens';
import { ToastUtils } from '@/utils/toast';
import { asRead } from '../asRead';
import { type Invoice, sameNumber } from './invoice';

/** The invoices of an open claim, and how its form takes others in their place. */
interface Lent<Kept> {
  invoices: Kept[];
  onChange: (invoices: Kept[]) => void;
  /** Those of a claim that is stored already, as they are there by now. */
  load?: () => Promise<Kept[]>;
}

/**
 * The invoices of all claims that stand open. Each form lends its own under a key, which the screens for a cost and for an
 * invoice get as a parameter: nothing of one claim reaches another, also after a page reload.
 *
 *     const invoices = lentInvoices<CrmInvoice>();
 *     const claim = useClaimKey();
 *     invoices.useLending(claim, { invoices, onChange });          // in the form
 *     invoices.change(claim, (held) => [...held, stored]);         // in a screen that it has opened
 */
export function lentInvoices<Kept extends Invoice = Invoice>() {
  const open = create<Partial<Record<string, Lent<Kept>>>>(() => ({}));
  const none: Kept[] = [];
  const lend = (claim: string, lent?: Lent<Kept>) => open.setState({ [claim]: lent });
  /** An invoice as it is stored by now. One that no stored claim has is known only here. */
  const newest = async (claim = '', invoice: Kept) => {
    const stored = (await open.getState()[claim]?.load?.())?.find(({ id }) => id === invoice.id);
    // Which costs it covers, the open claim knows best.
    return stored ? { ...stored, detailIds: invoice.detailIds } : invoice;
  };
  return {
    lend,
    newest,
    useLending(claim: string, lent: Lent<Kept>) {
      useLayoutEffect(() => lend(claim, lent));
      useEffect(() => () => lend(claim), [claim]);
    },
    useInvoices: (claim = '') => open((all) => all[claim]?.invoices ?? none),
    change(claim = '', next: (held: Kept[]) => Kept[]) {
      const lent = open.getState()[claim];
      if (!lent) return;
      const invoices = next(lent.invoices);
      lend(claim, { ...lent, invoices });
      lent.onChange(invoices);
    },
    /** Before one is deleted: it may have been corrected on another phone, and is then shown. */
    asRead: (claim: string | undefined, invoice: Kept, show: (now: Kept) => void) =>
      asRead(invoice, () => newest(claim, invoice), show),
    /** Whether another invoice of the claim has the same number. */
    isTaken: (claim = '', invoice: Kept) =>
      !!open.getState()[claim]?.invoices.some((held) => sameNumber(held, invoice)),
  };
}

/** What the form of an invoice answers: how it is stored now, and by which id the claim has had it. */
export interface StoredInvoices<Kept extends Invoice> {
  stored: Kept[];
  before?: string;
}
/** The invoices with a corrected one in its own place: some back ends give it a new id. */
export const withCorrected = <Kept extends Invoice>(held: Kept[], { stored: [now], before }: StoredInvoices<Kept>) =>
  now && before ? held.map((invoice) => (invoice.id === before ? now : invoice)) : held;

/** The key of the claim whose form this stands in. */
export const useClaimKey = () => useRoute().key;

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
