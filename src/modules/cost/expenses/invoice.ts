/*
 * Converts invoices between the form's text and the service's numbers and words. paperOf fills the
 * form and invoiceOf reads it back; the stored kind travels along, because its word alone can't
 * always restore it.
 */
import type { Invoice as Paper } from '@/components/claims/invoice';
import { many } from '@/utils/many';
import { cents, inYuan } from '@/utils/money';
import { isInYuan } from '../money';
import type { Expense, Invoice } from '../records';

/** The kinds of invoices, with the service's number for each. */
const codes: Record<string, number> = { 增值税普通发票: 2, 增值税专用发票: 1, 电子发票: 2, 其他票据: 0 };
/**
 * The order counts: the first word is the editor's default, and wordOf takes the first match, so 2
 * reads as 增值税普通发票 and not as 电子发票.
 */
export const invoiceTypes = Object.keys(codes);

const wordOf = (code?: number) => invoiceTypes.find((word) => codes[word] === code) ?? '其他票据';
export const invoiceWords = ({ invoiceType }: Invoice) => wordOf(invoiceType);

/** An invoice with its currency, where that isn't yuan. */
export type PricedInvoice = Invoice & { currency?: string };

/**
 * The currency comes from the expense, and the invoices are copied rather than changed.
 */
export const invoicesOf = (expense: Expense): PricedInvoice[] =>
  many(expense.invoices).map((invoice) => ({
    ...invoice,
    currency: isInYuan(expense) ? undefined : expense.currencyCode,
  }));

export interface CostPaper extends Paper {
  /**
   * Empty when the stored tax is zero or missing.
   */
  taxAmount?: string;
  /** As it is stored: the words of some kinds are the same. */
  invoiceType?: number;
}

export const paperOf = (invoice: Invoice): CostPaper => ({
  id: invoice.id,
  invoiceType: invoice.invoiceType,
  typeDescription: invoiceWords(invoice),
  number: invoice.invoiceNo,
  date: invoice.invoiceDate?.slice(0, 10),
  total: inYuan(cents(invoice.invoiceAmount)),
  taxAmount: invoice.taxAmount ? inYuan(cents(invoice.taxAmount)) : '',
  url: invoice.invoiceImageUrl ?? undefined,
});

export function invoiceOf(paper: CostPaper) {
  const { id, typeDescription = '', invoiceType, number = '', date = '', total, taxAmount, url } = paper;
  // Subtracting whole cents avoids fractions: 100.00 with 11.50 tax is 10000 less 1150, so 88.5
  // without tax.
  const [amount, tax] = [cents(total), cents(taxAmount)];
  return {
    id,
    invoiceType: wordOf(invoiceType) === typeDescription ? (invoiceType ?? 0) : (codes[typeDescription] ?? 0),
    invoiceNo: String(number).trim(),
    invoiceDate: date,
    invoiceAmount: amount / 100,
    taxAmount: tax / 100,
    taxExcludedAmount: (amount - tax) / 100,
    invoiceImageUrl: url ?? null,
  };
}
