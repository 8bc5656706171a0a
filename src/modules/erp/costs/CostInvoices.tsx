/*
 * Lists the invoices of one cost and lets them be added, corrected or deleted. Adding and
 * correcting both go through the ErpInvoiceInfoAdd screen, whose answer comes back by way of onNew
 * or correct. A correction or a deletion is applied twice, to documentInvoices under claimKey and
 * to the caller's list through onChange. The component holds no copy of the list, so it shows
 * whatever the caller passes in next.
 */
import { Camera } from 'lucide-react';
import { CostLine } from '@/components/claims/CostLine';
import { deleteInvoice, type StoredInvoices, withCorrected } from '@/components/claims/savedInvoices';
import { takeInvoice } from '@/components/claims/takeInvoice';
import { ShiftGuard } from '@/components/list/ShiftGuard';
import { ask } from '@/components/overlay/dialogs';
import { SmallKey } from '@/components/SmallKey';
import { useOnePress } from '@/components/useOnePress';
import { useAsk } from '@/navigation/answers';
import { ErpApiService } from '../api';
import type { ErpInvoice } from '../records';
import { invoiceCost } from './invoice';
import { documentInvoices } from './savedInvoices';

interface CostInvoicesProps {
  /** The key of the document's invoices. */
  claimKey?: string;
  invoices: ErpInvoice[];
  onChange: (invoices: ErpInvoice[]) => void;
  onNew: (invoices: ErpInvoice[]) => void;
}

/** The invoices of a cost. They are stored, changed and deleted at once. */
export const CostInvoices = ({ claimKey, invoices, onChange, onNew }: CostInvoicesProps) => {
  const askNew = useAsk('ErpInvoiceInfoAdd', ({ stored }) => onNew(stored), 'new');
  const correct = (answer: StoredInvoices<ErpInvoice>) => {
    // The store and the cost are corrected separately, each from its own list, because the store's
    // list isn't the one in the props.
    documentInvoices.change(claimKey, (held) => withCorrected(held, answer));
    onChange(withCorrected(invoices, answer));
  };
  const askAgain = useAsk('ErpInvoiceInfoAdd', correct);
  const { press: add } = useOnePress(async () => {
    const invoicePicture = await takeInvoice(ErpApiService, { pdf: true, groupName: 'invoice' });
    // Without a picture nothing is asked. The current invoices go along so that the screen can
    // refuse a number that this cost already has.
    if (invoicePicture) askNew({ claimKey, invoicePicture, invoiceDtos: invoices });
  });
  const { press: remove } = useOnePress(async (invoice: ErpInvoice) => {
    const { id = '', number } = invoice;
    const words = { fact: `发票号码 ${number}。删除后无法恢复。`, yes: '删除发票', no: '先不删除', danger: true };
    if (!(await ask('删除这张发票？', words))) return;
    // What asRead hands over takes the place of the invoice with this id in both lists, and the
    // deletion starts only after that.
    await documentInvoices.asRead(claimKey, invoice, (now) => correct({ stored: [now], before: id }));
    // Serves both lists: ids 1, 2 and 3 without 2 leave 1 and 3 in their order.
    const others = (held: ErpInvoice[]) => held.filter((invoice) => invoice.id !== id);
    await deleteInvoice(
      () => ErpApiService.deleteInvoice({ id }),
      () => {
        documentInvoices.change(claimKey, others);
        onChange(others(invoices));
      },
    );
  });
  return (
    <div className="-my-2">
      <div className="flex flex-wrap items-center gap-x-2">
        <h2 className="type-17 font-semibold">发票</h2>
        <span className="type-13 flex-1 text-soft">
          {invoices.length ? `${invoices.length} 张` : '拍照后自动填写金额和日期'}
        </span>
        <SmallKey icon={Camera} text="添加" spoken="添加发票" look="text-link" onPress={add} />
      </div>
      <ShiftGuard as="ul">
        {invoices.map((invoice) => (
          <CostLine
            key={invoice.id}
            {...invoiceCost(invoice)}
            onPress={() => askAgain({ claimKey, editInvoicePicture: invoice, invoiceDtos: invoices })}
            onRemove={() => remove(invoice)}
          />
        ))}
      </ShiftGuard>
    </div>
  );
};
