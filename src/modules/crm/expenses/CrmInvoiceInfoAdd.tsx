/*
 * Takes in one invoice for the open claim, stores it with the service and answers with the stored
 * record. A new invoice starts from its picture, whose fields the recognition proposes; one to be
 * corrected starts from the newest copy held under the claim's key. The totals are checked for
 * both, but the search for a duplicate is made for a new invoice only.
 */
import { filesRootOf } from '@/api/fileGroups';
import { expenseTypes } from '@/components/claims/expenseTypes';
import { InvoiceForm } from '@/components/claims/InvoiceForm';
import { asked, invoiceIn, totalFault } from '@/components/claims/invoice';
import type { Field } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { AppConfig } from '@/config/AppConfig';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { CrmExpenseApi } from './api';
import { verification } from './invoice';
import type { CrmInvoiceRecord } from './records';
import { claimInvoices } from './savedInvoices';

/** Some invoices are stored with their type's words alone, others with its code. */
const withType = (invoice: CrmInvoiceRecord): CrmInvoiceRecord => ({
  ...invoice,
  attrValueText: invoice.attrValueText || expenseTypes.find(({ code }) => code === invoice.attrValueCode)?.text,
});

/** An invoice of the open claim: a new one, which its picture fills in, or one to be corrected. */
export default function CrmInvoiceInfoAdd() {
  const { params } = useScreen<'CrmInvoiceInfoAdd'>();
  // Whether editInvoicePicture is there decides between correcting and adding: it chooses the
  // initial values, the duplicate check and the id that is sent.
  const { invoicePicture: picture, editInvoicePicture: before, isAutoAssociation, relatedExpensesData } = params;
  const { claimKey, travelExpensesData, travelFuelChargeData } = params;
  const answer = useAnswer<'CrmInvoiceInfoAdd'>();
  // Without a picture there is no address, and with that no recognition either.
  const url = picture && `${AppConfig.CRM_BASE_URL}/${picture.filePath}`;

  const costs: Field<CrmInvoiceRecord> = {
    name: 'detailIds',
    label: '关联费用',
    ...pickedOn('CrmInvoiceInfoRelatedExpensesList', {
      text: (ids) => `已关联 ${ids.length} 笔`,
      // The ids linked so far go along, so that the picker opens with them ticked.
      params: ({ detailIds }: CrmInvoiceRecord) => ({
        travelExpensesData,
        travelFuelChargeData,
        relatedExpensesData: detailIds,
      }),
    }),
  };
  // The field for linked costs is left out when the claim has no costs to choose from, or when the
  // link was made beforehand; the ids from relatedExpensesData are still in the initial record
  // then.
  const isAnyCost = !!(travelExpensesData?.length || travelFuelChargeData?.length);
  return (
    <InvoiceForm<CrmInvoiceRecord>
      initial={
        before
          ? async () => withType(await claimInvoices.newest(claimKey, before))
          : {
              url,
              checkStatus: 0,
              filesRoot: picture && filesRootOf(picture.controlId),
              detailIds: relatedExpensesData ?? [],
            }
      }
      asks={asked}
      recognise={
        url ? async () => invoiceIn(await CrmExpenseApi.recognizeGeneralInvoice({ ImageUrl: url })) : undefined
      }
      verify={verification}
      more={[
        {
          name: 'attrValueText',
          label: '发票消费类型',
          kind: 'choice',
          look: 'sheet',
          options: expenseTypes.map(({ text }) => ({ value: text, label: text })),
          // The words are what the user chooses, yet the code has to change with them, or the
          // record would carry two different types. Words that match no type give null.
          also: (chosen) => ({ attrValueCode: expenseTypes.find(({ text }) => text === chosen)?.code ?? null }),
        },
        ...(isAutoAssociation || !isAnyCost ? [] : [costs]),
      ]}
      check={(invoice) =>
        totalFault(invoice) ??
        (!before && claimInvoices.isTaken(claimKey, invoice) ? { number: '发票已存在' } : undefined)
      }
      submitText="上传发票"
      send={async (invoice) => {
        // A correction is sent under the old id, a new invoice without one. The old id is also
        // part of the answer, so the asker can tell which record the stored one replaces.
        const stored = await CrmExpenseApi.uploadInvoice({ expenseId: before?.id, invoiceDtos: [invoice] });
        answer({ stored, before: before?.id });
      }}
      done={{ toast: '发票上传成功' }}
    />
  );
}
