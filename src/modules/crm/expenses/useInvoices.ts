import { takeInvoice } from '@/components/claims/takeInvoice';
import { useAsk } from '@/navigation/answers';
import { CrmApi } from '../api';
import { isFuel } from './claim';
import type { CrmExpenseItem, CrmInvoiceRecord } from './records';
import { keepInvoices } from './savedInvoices';

/**
 * Adds invoices to the open claim of that key, and opens them to be corrected. `items` are the costs that they may cover;
 * `field` tells apart what asks on one screen.
 */
export function useInvoices(
  claimKey: string | undefined,
  items: CrmExpenseItem[],
  field: string,
  onNew?: (invoices: CrmInvoiceRecord[]) => void,
) {
  const known = {
    claimKey,
    travelFuelChargeData: items.filter(isFuel),
    travelExpensesData: items.filter((item) => !isFuel(item)),
  };
  const askNew = useAsk(
    'CrmInvoiceInfoAdd',
    (answer) => {
      keepInvoices(claimKey, answer);
      onNew?.(answer.stored);
    },
    `${field}/new`,
  );
  const ask = useAsk('CrmInvoiceInfoAdd', (answer) => keepInvoices(claimKey, answer), field);
  return {
    /** Takes a photo of a new one, which covers these costs. */
    async add(covered: string[] = [], isAutoAssociation?: boolean) {
      const invoicePicture = await takeInvoice(CrmApi);
      if (invoicePicture) askNew({ invoicePicture, relatedExpensesData: covered, isAutoAssociation, ...known });
    },
    open: (editInvoicePicture: CrmInvoiceRecord, isAutoAssociation?: boolean) =>
      ask({ editInvoicePicture, isAutoAssociation, ...known }),
  };
}
