import { refusal } from '@/api/ApiException';
import { cents } from '@/utils/money';

/** An invoice, as all claims hold it. What a back end adds of its own stands beside these fields. */
export interface Invoice {
  id?: string;
  /** Its kind in words, such as "电子普通发票". */
  typeDescription?: string;
  number?: string;
  code?: string;
  checkCode?: string;
  /** The day, "2027-03-08". */
  date?: string;
  /** With the tax, in yuan. */
  total?: string | number;
  /** Where its picture is. */
  url?: string;
  /** The ids of the costs that it covers. */
  detailIds?: string[];
}

/** What an invoice is asked for; who verifies it wants the codes and the day as well. */
export const asked = {
  total: '请输入价税合计',
  typeDescription: '请输入发票类型',
  number: '请输入发票号码',
  code: true,
  checkCode: true,
  date: true,
} as const;

/** A number as it is compared: keyboards for Chinese also write wide digits. */
export const plainNumber = (number: string | number = '') => String(number).normalize('NFKC').trim();
/** Whether two invoices have one number; an invoice isn't another one than itself. */
export const sameNumber = (one: Invoice, other: Invoice) =>
  (!one.id || one.id !== other.id) && plainNumber(one.number) === plainNumber(other.number);

/** A sum of nothing is none. */
export const totalFault = ({ total }: Invoice) => (cents(total) ? undefined : { total: asked.total });

/** What a new invoice says of its cost, where nothing was entered yet. */
export const proposedBy = (invoice: Invoice | undefined, { amount, date }: { amount?: string; date?: string }) => ({
  ...(!amount && invoice?.total && { amount: String(Number(invoice.total)) }),
  ...(!date && invoice?.date && { date: invoice.date }),
});

interface Read extends Pick<Invoice, 'number' | 'code' | 'checkCode' | 'date' | 'total'> {
  kind?: string;
}

/** What the back ends read in a picture: every paper in it, each filed under its sort. */
export interface InvoiceReading {
  success?: boolean;
  message?: string;
  data?: {
    mixedInvoiceItems?: {
      typeDescription?: string;
      singleInvoiceInfos?: {
        vatElectronicCommonInvoice?: Read;
        trainTicket?: Pick<Read, 'number' | 'total'> & { dateGetOn?: string };
      };
    }[];
  } | null;
}

/** The first paper of a picture; nothing when there is none. A paper of an unknown sort gives its name alone. */
export function invoiceIn({ success, message, data }: InvoiceReading): (Invoice & { kind?: string }) | undefined {
  if (success === false) throw refusal(message || '没有识别出发票');
  const paper = data?.mixedInvoiceItems?.[0];
  if (!paper) return undefined;
  const { vatElectronicCommonInvoice: invoice, trainTicket: ticket } = paper.singleInvoiceInfos ?? {};
  const { number, code, checkCode, total, kind, date } = invoice ?? { ...ticket, date: ticket?.dateGetOn };
  return {
    typeDescription: paper.typeDescription,
    number,
    code,
    checkCode,
    total: sumIn(total),
    kind,
    date: dayIn(date),
  };
}

/** The sum in what is printed, such as "￥1,358.00元". */
const sumIn = (printed?: string | number) =>
  typeof printed === 'string' ? /\d[\d,，]*(\.\d+)?/.exec(printed)?.[0].replace(/[,，]/g, '') : printed;

/** The day in a text such as "2027年03月08日" or "20270308". */
export function dayIn(text = ''): string | undefined {
  const [, year, month = '', day = ''] = /(\d{4})\D?(\d{1,2})\D?(\d{1,2})/.exec(text) ?? [];
  return year && `${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}`;
}
