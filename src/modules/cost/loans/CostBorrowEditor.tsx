/*
 * Collects what is needed to borrow money and saves it as a loan. The form starts from a draft
 * that names the signed-in person, lets two pickers fill in the account and the project, and
 * checks amount and reason before sending. On sending, the draft is turned into the body LoanApi
 * expects: fields are renamed, the typed amount becomes a number, and picked choices shrink to
 * their ids. After saving, the way leads to the list of loans.
 */
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { companyNow } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { cents } from '@/utils/money';
import { costPerson } from '../api';
import type { Choice } from '../choices';
import { amountFault } from '../money';
import { LoanApi } from './api';

/**
 * The form's own state, not what the service receives. The amount stays text while it is typed,
 * and project and account stay whole choices because the form shows their names.
 */
interface LoanDraft {
  /** Who borrows: the signed-in person, as the expense service knows them. */
  borrowUserId: string;
  borrowUserName: string;
  amount: string;
  reason: string;
  expectedRepayDate: string;
  project?: Choice;
  /**
   * The position in the list of options below, which has to keep the order the service counts in:
   * 0 转账, 1 现金, 2 网银. Reordering the labels would silently change what is saved.
   */
  settlementType: number;
  account?: Choice;
  memo: string;
}

/** Borrows money from the company. */
export default function CostBorrowEditor() {
  return (
    <RecordForm<LoanDraft>
      initial={async () => {
        // The borrower has to be known before the draft exists, since the form shows the name
        // read-only and sends both id and name along unchanged.
        const { userId, userName } = await costPerson();
        // The repayment date is preset to one month from the company's present day. In a shorter
        // month dayjs stops at the last day, so 31 January leads to 28 February, or to the 29th in
        // a leap year.
        return {
          borrowUserId: userId,
          borrowUserName: userName,
          amount: '',
          reason: '',
          expectedRepayDate: dayjs(companyNow()).add(1, 'month').format('YYYY-MM-DD'),
          settlementType: 0,
          memo: '',
        };
      }}
      groups={[
        {
          fields: [
            { name: 'borrowUserName', label: '借款人', kind: 'text', readOnly: true },
            { name: 'amount', label: '借款金额', kind: 'amount', unit: '元', required: true, placeholder: '0.00' },
            {
              name: 'reason',
              label: '借款事由',
              kind: 'text',
              required: true,
              max: 200,
              placeholder: '请输入借款用途',
            },
            { name: 'expectedRepayDate', label: '预计还款日期', kind: 'date', required: true },
          ],
        },
        {
          fields: [
            {
              name: 'settlementType',
              label: '结算方式',
              required: true,
              kind: 'choice',
              options: ['转账', '现金', '网银'].map((label, value) => ({ label, value })),
            },
            {
              name: 'account',
              label: '付款账户',
              required: '请选择付款账户',
              ...pickedOn('ExpenseSelector', {
                text: ({ name }) => name,
                // The field names the list the picker opens, and the present choice goes along as
                // chosen.
                params: ({ account }: LoanDraft) => ({ field: 'paymentAccountId', chosen: account }),
              }),
            },
            {
              name: 'project',
              label: '关联项目',
              placeholder: '选填',
              ...pickedOn('ExpenseSelector', {
                text: ({ name }) => name,
                // Unlike the account, a project may stay unpicked, and is then sent as null.
                params: ({ project }: LoanDraft) => ({ field: 'project', chosen: project }),
              }),
            },
            { name: 'memo', label: '备注', kind: 'memo', max: 200, placeholder: '选填' },
          ],
        },
      ]}
      check={({ amount, reason }) => ({
        amount: cents(amount) > 0 ? amountFault(amount) : '请填写借款金额和借款事由',
        reason: reason.trim() ? undefined : '请填写借款金额和借款事由',
      })}
      submitText="保存借款单"
      send={({ amount, reason, project, account, memo, ...loan }) =>
        LoanApi.createBorrowOrder({
          ...loan,
          borrowAmount: cents(amount) / 100,
          borrowReason: reason,
          relateProjectId: project?.id ?? null,
          paymentAccountId: account?.id ?? '',
          remark: memo,
        })
      }
      done={{
        toast: '借款单已保存',
        list: () => void push('ExpenseDocumentsTab', { kind: 'borrow' }),
      }}
    />
  );
}
