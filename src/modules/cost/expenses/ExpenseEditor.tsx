/*
 * Builds the form for a new or a stored expense and sends it. `RecordForm` owns the draft; its
 * `top` callback copies the draft and `patch` into a ref, from which the price, the fee types and
 * the invoice screen read the whole record. Trips, project and invoices are picked on other
 * screens, and `withTrips` and `withInvoices` work on the draft along with their fields. On
 * sending, the draft becomes a body, is created or updated, and is then read back so that the
 * caller gets the stored expense.
 */
import { useRef } from 'react';
import type { FieldGroup } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { RecordForm } from '@/components/form/RecordForm';
import type { Patch } from '@/components/form/turns';
import { whileHere } from '@/components/whileHere';
import { money } from '@/components/Yuan';
import { useAnswer } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { companyToday } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import { CostApi } from '../api';
import { MILEAGE } from '../kinds';
import { isRmbCurrency } from '../money';
import type { Invoice } from '../records';
import { Attachments } from './Attachments';
import { ExpenseApi } from './api';
import { bodyOf, draftOf, type ExpenseDraft, faultIn, newExpense, tripWords, withInvoices, withTrips } from './expense';
import { invoiceWords } from './invoice';
import { sharesOf } from './mileage';
import { Kinds, Price } from './Price';

/** Notes one expense; whoever asked for it gets it as it was stored. */
export default function ExpenseEditor() {
  const { id, type } = useScreen<'ExpenseEditor'>().params;
  const answer = useAnswer<'ExpenseEditor'>();
  useHeader({ title: id ? '编辑费用' : '记一笔' });
  /** The form's record, of which the screen for an invoice is told, and the way to change several of its fields at once. */
  const form = useRef({ draft: newExpense(), patch: (() => {}) as Patch<ExpenseDraft> });
  // This comes from the route and stays as it is while the form changes. The row for trips below
  // goes by the fee type in the draft instead.
  const isAboutTrips = type === MILEAGE;

  const groups: FieldGroup<ExpenseDraft>[] = [
    {
      fields: [
        {
          name: 'totalAmount',
          label: '金额',
          kind: 'custom',
          typed: 'amount',
          // The field's own value is ignored: `Price` gets the whole draft and `patch` from the
          // ref, and `set` for what is typed.
          draw: (_, set) => <Price {...form.current} isAboutTrips={isAboutTrips} onType={set} />,
        },
        {
          name: 'feeItemId',
          label: '费用类型',
          kind: 'custom',
          draw: () => <Kinds {...form.current} isAboutTrips={isAboutTrips} />,
        },
      ],
    },
    {
      fields: [
        {
          name: 'mileages',
          label: '里程',
          when: ({ feeItemName }) => feeItemName === MILEAGE,
          also: withTrips,
          ...pickedOn('MileagePicker', {
            text: tripWords,
            params: ({ mileages }: ExpenseDraft) => ({ chosen: mileages }),
          }),
        },
        {
          name: 'allocateType',
          label: '项目分摊',
          kind: 'link',
          // There is nothing to share out before the first trip, so a length of 0 hides the row.
          // It is a link only: the screen it opens gives no answer back, and the shares change
          // with the trips.
          when: ({ mileages }) => mileages.length,
          text: ({ mileages }) => `${sharesOf(mileages).length} 项`,
          open: ({ mileages }) => push('ExpenseAllocation', { mileages }),
        },
        { name: 'reasonDesc', label: '事由', kind: 'text', max: 200, placeholder: '用在哪里' },
        { name: 'occurDate', label: '日期', kind: 'date', required: true, max: () => companyToday() },
        {
          name: 'project',
          label: '关联项目',
          placeholder: '选填',
          ...pickedOn('ExpenseSelector', {
            text: ({ name }) => name,
            params: ({ project }: ExpenseDraft) => ({ field: 'project', chosen: project }),
          }),
        },
      ],
    },
    {
      fields: [
        {
          name: 'invoices',
          label: '发票',
          kind: 'rows',
          also: withInvoices,
          line: (invoice) => ({
            title: invoiceWords(invoice),
            note: [invoice.invoiceNo, DateUtils.dayWords(invoice.invoiceDate)].filter(Boolean).join(' · '),
            value: money(Number(invoice.invoiceAmount)),
          }),
          add: {
            by: 'lineScreen',
            on: pickedOn('InvoiceEditor', {
              // The parameter is the line being edited, or undefined for a new one. The draft is
              // read from the ref when this is called, so it reflects the latest run of `top`, not
              // the one in which the groups were built.
              params: (invoice?: Invoice) => {
                const { invoices, currencyCode, totalAmount } = form.current.draft;
                // The line being edited is left out by identity, or its own number would count as
                // taken. With invoices A and B, editing B passes only A's number, and adding a
                // third passes both.
                const taken = invoices.filter((other) => other !== invoice).map(({ invoiceNo }) => invoiceNo);
                const currency = isRmbCurrency(currencyCode) ? undefined : currencyCode;
                // The expense's total goes along only while there are no invoices. With one
                // already there, it no longer stands for a single invoice and is left out.
                return { invoice, taken, currency, total: invoices.length ? undefined : totalAmount };
              },
            }),
          },
        },
      ],
    },
  ];
  return (
    <RecordForm<ExpenseDraft>
      initial={id ? async () => draftOf(await CostApi.getExpense({ id })) : newExpense()}
      decides={!!id}
      groups={groups}
      top={(draft, patch) => {
        // This slot draws nothing; it serves to keep the ref in step with the form. Without it,
        // the fields and the invoice screen would go on seeing the empty expense that the ref
        // began with.
        form.current = { draft, patch };
        return null;
      }}
      bottom={({ attachments }) => <Attachments files={attachments} />}
      check={faultIn}
      submitText={id ? '保存' : '记下'}
      // Once it has been created, another try changes it: it must not be noted twice.
      sendParts={async (draft, patch) => {
        const body = await whileHere(() => bodyOf(draft));
        // Suppose creating works but reading back fails. The new id was patched in before that, so
        // the next try finds `draft.id`, skips creating and updates instead. Within one try
        // `draft.id` tells which of the two happens.
        const stored = draft.id ?? (await ExpenseApi.createExpense(body));
        if (draft.id) await ExpenseApi.updateExpense(body);
        else patch({ id: stored });
        // It stands in the book, whatever becomes of the next step.
        answer(await CostApi.getExpense({ id: stored }));
      }}
      done={{
        // This asks the route's id, not the draft's: a new expense that needed a second try is
        // still announced as noted, not as saved.
        toast: ({ feeItemName }) => (id ? '已保存' : `已记下${feeItemName}`),
        list: () => void push('ExpenseBookTab'),
      }}
    />
  );
}
