import { event } from '@/events/bus';

export const SMEventNames = {
  /** An order was placed, or the cart changed on the way there. */
  VREATE_ORDER_PRODUCT_ORDER_FINISH_REFRESH: event('CreateOrderProductOrderFinishRefresh'),
  /** An order was cancelled or signed for. */
  CANCEL_PRODUCT_ORDER_FINISH_REFRESH: event('CancelProductOrderFinishRefresh'),
  /** The addresses have changed. */
  DELETE_RECEIVEING_ADDRESS_FINISH_REFRESH: event('DeleteReceivingAddressFinishRefresh'),
};
