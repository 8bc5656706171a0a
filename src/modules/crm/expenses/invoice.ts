/*
 * Checks an invoice against the tax records and turns the outcome into a status: 3 for a yes, 6
 * for a no, undefined when nothing was learned. The invoice's own fields are tested first, so an
 * incomplete one costs no request.
 */
import { ApiException } from '@/api/ApiException';
import { sayOnPage } from '@/api/failures';
import type { Verification } from '@/components/claims/InvoiceRows';
import dayjs from '@/utils/dayjs';
import { ToastUtils } from '@/utils/toast';
import { CrmExpenseApi } from './api';
import { checkWords } from './claim';
import type { CrmInvoiceRecord } from './records';

/** What is still missing before the tax records can be asked. */
function lackingFor({ date, number, checkCode, total }: CrmInvoiceRecord) {
  // The first gap found is the only one reported, in this order.
  if (!date || !dayjs(date).isValid()) return '发票校验，日期格式不正确';
  if (!number) return '请填写发票号码';
  if (!checkCode) return '请填写校验码';
  // A numeric total of 0 counts as not filled in.
  return total ? undefined : '请填写价税合计';
}

const FINE = 3;
const WRONG = 6;

/** Whether the server has said no; a lost connection or a missing sign-in says nothing of the invoice. */
const isVerdict = (error: unknown) =>
  error instanceof ApiException && error.isRefusal && !error.unsent && !error.tokenRefused;

export const verification: Verification<CrmInvoiceRecord> = {
  name: 'checkStatus',
  label: '查验状态',
  unknown: 0,
  words: checkWords,
  async run(invoice) {
    const lacking = lackingFor(invoice);
    if (lacking) return void ToastUtils.info(lacking);
    const { number = '', date = '', code, checkCode = '', total } = invoice;
    try {
      const { success, message } = await CrmExpenseApi.vatInvoiceVerifyNew({
        invoiceNo: number,
        invoiceDate: date,
        invoiceCode: code,
        checkCode,
        amount: String(total),
      });
      // An answer without `success` is no verdict, so the status stays open.
      if (success === undefined) return undefined;
      if (!success && message) ToastUtils.info(message);
      return success ? FINE : WRONG;
    } catch (error) {
      // A refusal of the invoice is an outcome like a plain no; other errors are reported and
      // leave no status.
      if (isVerdict(error)) return WRONG;
      sayOnPage(error);
      return void ToastUtils.info('没有收到查验结果，请稍后再查验');
    }
  },
};
