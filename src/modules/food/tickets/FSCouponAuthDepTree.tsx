import { DepartmentPage } from '@/components/pickers/DepartmentPage';
import { useAnswer } from '@/navigation/answers';
import { TicketApi } from './api';

/** The departments for which the user may issue meal tickets. */
export default function FSCouponAuthDepTree() {
  const answer = useAnswer<'FSCouponAuthDepTree'>();
  return (
    <DepartmentPage load={() => TicketApi.GetCouponAuthDepTree()} onSave={answer} empty="没有可以发放餐券的部门" />
  );
}
