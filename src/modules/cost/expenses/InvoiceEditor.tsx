/*
 * Puts one invoice into the shared invoice form and hands the result to whoever opened the screen.
 * paperOf fills the form from a given invoice, and a new one starts with today's date and the
 * total passed in. The check compares the typed number with those already taken. On submit,
 * invoiceOf turns the paper back into an invoice, and the service may still refuse its number.
 */
import { refusal } from '@/api/ApiException';
import { InvoiceForm } from '@/components/claims/InvoiceForm';
import { plainNumber } from '@/components/claims/invoice';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { companyToday } from '@/utils/companyTime';
import { many } from '@/utils/many';
import { cents } from '@/utils/money';
import { amountFault } from '../money';
import { ExpenseApi } from './api';
import { type CostPaper, invoiceOf, invoiceTypes, paperOf } from './invoice';

/** An invoice of the open expense, typed in. */
export default function InvoiceEditor() {
  const { invoice, taken = [], currency, total } = useScreen<'InvoiceEditor'>().params;
  const answer = useAnswer<'InvoiceEditor'>();
  return (
    <InvoiceForm<CostPaper>
      initial={invoice ? paperOf(invoice) : { typeDescription: invoiceTypes[0], date: companyToday(), total }}
      asks={{ total: '请输入价税合计', typeDescription: true, number: '请输入发票号码', date: '请选择有效的开票日期' }}
      types={invoiceTypes}
      currency={currency}
      more={[{ name: 'taxAmount', label: '税额', kind: 'amount', placeholder: '0.00' }]}
      check={({ total, taxAmount, number = '' }) => ({
        total: total && !cents(total) ? '发票金额必须大于零' : amountFault(total),
        number: taken.map(plainNumber).includes(plainNumber(number)) ? '发票号码已存在' : undefined,
        taxAmount: cents(taxAmount) > cents(total) ? '税额不能超过发票金额' : undefined,
      })}
      submitText="保存发票"
      prepare={async (paper) => {
        // Fields that the form doesn't know survive from the given invoice, while the typed ones
        // win because they are spread last.
        const typed = { ...invoice, ...invoiceOf(paper) };
        const { invoiceNo, invoiceAmount, invoiceDate } = typed;
        // A number that stays as it was isn't asked about again, even when the amount or the date
        // has changed.
        if (invoiceNo !== plainNumber(invoice?.invoiceNo)) {
          const { duplicated, usedBy } = await ExpenseApi.checkInvoice({ invoiceNo, invoiceAmount, invoiceDate });
          if (duplicated) throw refusal(['发票号码已被使用', many(usedBy).join('、')].filter(Boolean).join('：'));
        }
        // The answer waits in a function, so a refusal thrown above leaves the expense untouched.
        return () => answer(typed);
      }}
    />
  );
}
