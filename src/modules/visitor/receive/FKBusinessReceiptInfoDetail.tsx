import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { type BusinessReceipt, FKApiService } from '../api';
import { BusinessCard } from '../parts/Receipts';

export default function FKBusinessReceiptInfoDetail() {
  const { item } = useScreen<'FKBusinessReceiptInfoDetail'>().params;
  return (
    <RecordDetail<BusinessReceipt> load={() => FKApiService.GetVisitorRecordBusiness({ id: item.visitorRecordGuid })}>
      {(receipt) => <BusinessCard receipt={receipt} />}
    </RecordDetail>
  );
}
