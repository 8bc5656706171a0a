import { useState } from 'react';
import { DepartmentPage } from '@/components/pickers/DepartmentPage';
import { useAnswer } from '@/navigation/answers';
import type { DepartmentNode } from '@/utils/people';
import { TicketApi } from './api';

/** The departments for which the user may issue meal tickets. */
export default function FSCouponAuthDepTree() {
  const answer = useAnswer<'FSCouponAuthDepTree'>();
  const [marked, setMarked] = useState<DepartmentNode>();
  return (
    <DepartmentPage
      load={() => TicketApi.GetCouponAuthDepTree()}
      marked={marked}
      onMark={setMarked}
      onSave={answer}
      empty="没有可以发放餐券的部门"
    />
  );
}
