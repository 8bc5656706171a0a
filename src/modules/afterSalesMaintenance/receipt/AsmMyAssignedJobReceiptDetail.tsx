/*
 * Shows the stored receipt of a work order for reading only, fetched by the order's id, with a
 * text in its place when there is none.
 */
import { RecordForm } from '@/components/form/RecordForm';
import { Loaded } from '@/components/Loaded';
import { useScreen } from '@/navigation/useScreen';
import { loadReceipt, receiptGroups } from './receiptForm';

/**
 * Without an uploader the groups name the fault type as text and add a row for the total.
 */
const groups = receiptGroups();

/** The receipt of a work order, to be read. */
export default function AsmMyAssignedJobReceiptDetail() {
  const { preData } = useScreen<'AsmMyAssignedJobReceiptDetail'>().params;
  return (
    <Loaded load={() => loadReceipt(preData.id)} empty="这张工单还没有回执">
      {(receipt) => <RecordForm readOnly initial={receipt} groups={groups} />}
    </Loaded>
  );
}
