/*
 * Shows the order that came with the parameters, without loading it again, above a button that
 * leads back.
 */
import { NorBtn } from '@/components/NorBtn';
import { useScreen } from '@/navigation/useScreen';
import { OrderDetail } from './OrderDetail';

export default function FSMyOrderDetail() {
  const { params, back } = useScreen<'FSMyOrderDetail'>();
  return <OrderDetail order={params.orderDetailItem} footer={<NorBtn text="返回订单列表" onPress={back} />} />;
}
