import { NorBtn } from '@/components/NorBtn';
import { hasRoute, openByName } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import type { OrderRecord } from '../api';
import { COMPLETED } from './OrderCard';
import { OrderList } from './OrderList';

const ways = [
  ['FSSchoolDinnerGetEvaluation', '我的评价', true],
  ['FSDiningEvaluationAdd', '评价', false],
] as const;

/** Who has eaten says how it tasted, and can read it again. Some back ends don't tell whether it was said. */
const Evaluation = ({ order }: { order: OrderRecord }) =>
  order.status === COMPLETED &&
  ways.map(
    ([route, text, isRead]) =>
      (order.isEvaluated ?? isRead) === isRead &&
      hasRoute(route) && (
        <NorBtn key={route} text={text} look="plain" onPress={() => void openByName(route, { item: order })} />
      ),
  );

export default function FSSchoolMyOrderList() {
  const { index, client } = useScreen<'FSSchoolMyOrderList'>().params;
  return <OrderList params={{ index, client }} more={(order) => <Evaluation order={order} />} />;
}
