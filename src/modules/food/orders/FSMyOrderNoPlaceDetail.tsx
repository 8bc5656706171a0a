import { useScreen } from '@/navigation/useScreen';
import { OrderDetail } from './OrderDetail';

/** Opened from the home, for a meal of today. */
export default function FSMyOrderNoPlaceDetail() {
  const { params } = useScreen<'FSMyOrderNoPlaceDetail'>();
  return <OrderDetail order={params.orderDetailItem} />;
}
