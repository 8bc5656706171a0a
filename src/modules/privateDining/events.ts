import { event } from '@/events/bus';
import { RECEPTION_MEAL_DECIDED } from '@/events/dining';

/** What the screens of the private dining rooms tell one another, after the server has taken a change. */
export const BXEventNames = {
  /** An application was filed or changed. */
  RECEPTION_MEAL_APPLY_CREATE_OR_EDIT: event('receptionMealApplyCreateOrEdit'),
  /** Somebody has decided about an application. */
  AUDIT_CAFETERIAPPLICATION_REFRESH_LISH: RECEPTION_MEAL_DECIDED,
  /** The dishes of a booking were chosen. */
  SERVE_MEAL_ORDER_CONFIRM: event('ServeMealOrderConfirm'),
};
