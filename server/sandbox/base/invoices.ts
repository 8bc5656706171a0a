import { readFileSync } from 'node:fs';
import { basename } from 'node:path';
import type { Invoice, InvoiceReading } from '../../../src/components/claims/invoice';
import { cents } from '../../../src/utils/money';
import type { Company } from './company';

/** What all back ends that pay people back take for an amount, in yuan. */
export const isAmount = (amount: unknown) => {
  const value = cents(amount as number | string);
  return value > 0 && value <= 99_999_999_999;
};
/** An invoice's number as it is compared: wide digits are the same ones. */
export const numberOf = (number: unknown) =>
  String(number ?? '')
    .normalize('NFKC')
    .trim();

/**
 * Reads invoices for all back ends that take them. It knows the papers of `public/samples` by their names without the
 * ending, since a photo arrives as a small JPEG; what stands on them it finds in the drawing, so a changed sample is read
 * as changed. In any other picture it finds no invoice.
 */
function paperOf(name: string) {
  const known = /^invoice-[a-z]+(?=\.\w+$)/.exec(name)?.[0];
  if (!known) return undefined;
  try {
    const drawing = readFileSync(`public/samples/${known}.svg`, 'utf8');
    const fields = [...drawing.matchAll(/data-field="(\w+)"[^>]*>([^<]*)</g)].map(([, field, words]) => [field, words]);
    const [, paper = '', typeDescription] = /data-paper="(\w+)" data-type="(.+?)"/.exec(drawing) ?? [];
    return { paper, typeDescription, fields: Object.fromEntries(fields) as Record<string, string> };
  } catch {
    return undefined;
  }
}

/** What stands in the picture at an address below a back end's "/files/". */
export function readInvoice(company: Company, address: string): InvoiceReading {
  const path = address.split('/files/')[1] ?? '';
  const found = company.file(path) && paperOf(basename(company.file(path)!.name));
  if (!found) return { success: true, data: { mixedInvoiceItems: [] } };
  const { paper, typeDescription, fields } = found;
  return { success: true, data: { mixedInvoiceItems: [{ typeDescription, singleInvoiceInfos: { [paper]: fields } }] } };
}

/** A picture like a sample, of an invoice with another number and sum. Answers its path below "/files/". */
export function drawnInvoice(company: Company, sample: string, said: { number: string; total: string }) {
  const drawing = readFileSync(`public/samples/invoice-${sample}.svg`, 'utf8').replace(
    /(data-field="(\w+)"[^>]*>)([^<]*)/g,
    (_, before, field, words) => before + (said[field as keyof typeof said] ?? words),
  );
  return company.putFile(`invoices/${said.number}.svg`, new File([drawing], 'invoice.svg', { type: 'image/svg+xml' }));
}

const VERIFIABLE = ['fuel', 'dinner', 'hotel'];

/** What the tax records say of an invoice: nothing when all is right. */
export function faultOf({ number, code, checkCode, total }: Invoice): string | undefined {
  const fields = VERIFIABLE.map((name) => paperOf(`invoice-${name}.svg`)!.fields).find(
    (each) => each.number === numberOf(number),
  );
  if (!fields) return '查无此票，请核对发票号码';
  if ((code && code !== fields.code) || checkCode !== fields.checkCode) return '发票代码或校验码不一致';
  return Number(total) === Number(fields.total) ? undefined : '价税合计与税务记录不一致';
}
