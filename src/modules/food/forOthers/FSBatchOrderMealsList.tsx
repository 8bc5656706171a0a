import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { OrderScreen } from '../order/OrderScreen';

/** One cart for several people: those who have agreed to it (3), or those of a department (4). */
export default function FSBatchOrderMealsList() {
  const { client, type, departmentId = null } = useScreen<'FSBatchOrderMealsList'>().params;
  return (
    <OrderScreen
      client={client}
      forMany
      rules={{}}
      head={{ title: type === 3 ? '批量代点' : '部门代理点餐' }}
      onOrder={(cart) => {
        const { mealId } = cart.orderInfoItem;
        if (type === 3) return push('FSHelpPayCheckClientList', { ...cart, mealId });
        if (type === 4) return push('FSHelpPayDeptCheckClientList', { ...cart, mealId, departmentId });
      }}
    />
  );
}
