import { NorBtn } from '@/components/NorBtn';
import { hasRoute, openByName } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import type { OrderRecord } from '../api';
import { FoodEventNames } from '../events';
import { COMPLETED } from './OrderCard';
import { OrderList } from './OrderList';

/** Who has eaten says how it tasted, and can read it again. */
const Evaluation = ({ order }: { order: OrderRecord }) => {
  const [route, text] = order.isEvaluated
    ? ['FSSchoolDinnerGetEvaluation', '我的评价']
    : ['FSDiningEvaluationAdd', '评价'];
  if (order.status !== COMPLETED || !hasRoute(route)) return null;
  return <NorBtn text={text} look="plain" onPress={() => void openByName(route, { item: order })} />;
};

export default function FSSchoolMyOrderList() {
  const { index, client } = useScreen<'FSSchoolMyOrderList'>().params;
  return (
    <OrderList
      params={{ index, client }}
      more={(order) => <Evaluation order={order} />}
      events={[FoodEventNames.DINING_EVALUATION_ADD_REFRESH]}
    />
  );
}
