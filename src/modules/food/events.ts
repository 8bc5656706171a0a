import { event } from '@/events/bus';

/** The events of the canteen; none carries a payload. */
export const FoodEventNames = {
  /** Orders were placed or taken back: menus show what is left. */
  CONFIRM_ORDER_REFRESH: event('ConfirmOrderRefresh'),
};
