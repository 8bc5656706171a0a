import { TicketForm } from './TicketForm';

/** Tickets for guests: any department may feed them. */
export default function FSCreateVelkorMealTicketInfo() {
  return <TicketForm departments="FSDepartmentTree" />;
}
