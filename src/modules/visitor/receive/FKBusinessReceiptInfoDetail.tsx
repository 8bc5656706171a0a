import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import type { BusinessReceipt } from '../api';
import { BusinessCard } from '../parts/Receipts';
import { ReceptionApi } from './api';

export default function FKBusinessReceiptInfoDetail() {
  const { item } = useScreen<'FKBusinessReceiptInfoDetail'>().params;
  return (
    <RecordDetail<BusinessReceipt> load={() => ReceptionApi.GetVisitorRecordBusiness({ id: item.visitorRecordGuid })}>
      {(receipt) => <BusinessCard receipt={receipt} />}
    </RecordDetail>
  );
}
