import { TicketForm } from './TicketForm';

/** Tickets for the departments for which the user may issue them. */
export default function FSCreateAuthDeptMealTicketInfo() {
  return <TicketForm departments="FSCouponAuthDepTree" />;
}
