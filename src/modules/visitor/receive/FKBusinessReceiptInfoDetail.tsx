/*
 * Loads the receipt of one visit and shows it as a card. The row passed in serves for its
 * `visitorRecordGuid` alone; what is shown comes fresh from the server.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { having } from '@/utils/having';
import type { BusinessReceipt } from '../api';
import { BusinessCard } from '../parts/Receipts';
import { ReceptionApi } from './api';

export default function FKBusinessReceiptInfoDetail() {
  const { item } = useScreen<'FKBusinessReceiptInfoDetail'>().params;
  return (
    <RecordDetail<BusinessReceipt>
      load={() => having(ReceptionApi.GetVisitorRecordBusiness({ id: item.visitorRecordGuid }))}
    >
      {(receipt) => <BusinessCard receipt={receipt} />}
    </RecordDetail>
  );
}
