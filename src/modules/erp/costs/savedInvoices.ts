import { lentInvoices } from '@/components/claims/savedInvoices';
import type { ErpInvoice, ExpenseLine } from '../records';

/** The invoices of the open documents. What happens to one of them counts at once, even if its cost is then left. */
export const documentInvoices = lentInvoices<ErpInvoice>();

/** The costs with their invoices as these are now; the same costs where nothing has changed. */
export function withSaved(lines: ExpenseLine[], saved: ErpInvoice[]): ExpenseLine[] {
  const all = invoicesOf(lines);
  // A corrected one has kept its place, and may have a new id.
  const nowOf = (invoice: ErpInvoice) =>
    saved.length === all.length ? saved[all.indexOf(invoice)] : saved.find(({ id }) => id === invoice.id);
  const now = lines.map((line) => {
    const before = line.invoiceDtos ?? [];
    const invoiceDtos = before.flatMap((invoice) => nowOf(invoice) ?? []);
    const isSame = before.length === invoiceDtos.length && before.every((each, place) => each === invoiceDtos[place]);
    return isSame ? line : { ...line, invoiceDtos };
  });
  return now.some((line, place) => line !== lines[place]) ? now : lines;
}

export const invoicesOf = (lines: ExpenseLine[]) => lines.flatMap(({ invoiceDtos = [] }) => invoiceDtos);
