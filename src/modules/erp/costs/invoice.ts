import { erpFile } from '@/api/fileGroups';
import type { Cost } from '@/components/claims/CostLine';
import { DateUtils } from '@/utils/DateUtils';
import type { ErpInvoice } from '../records';

/** Invoices hold the path of their picture below the service; a form and a page want its address. */
export const withAddress = <Of extends { url?: string }>(invoice: Of): Of => ({
  ...invoice,
  url: erpFile(invoice.url),
});

/** An invoice as a line with its picture. */
export const invoiceCost = ({ typeDescription, total, number, date, url }: ErpInvoice): Cost => ({
  title: typeDescription || '发票',
  amount: Number(total) || 0,
  note: [number, date && DateUtils.dayWords(date)].filter(Boolean).join(' · '),
  photo: erpFile(url),
});
