import { event } from '@/events/bus';

export const SMEventNames = {
  /** The server has heard of every change of the cart. */
  CART_SENT: event('ShoppingCartSent'),
  /** An order was placed. */
  VREATE_ORDER_PRODUCT_ORDER_FINISH_REFRESH: event('CreateOrderProductOrderFinishRefresh'),
  /** An order was cancelled or signed for. */
  CANCEL_PRODUCT_ORDER_FINISH_REFRESH: event('CancelProductOrderFinishRefresh'),
  /** The addresses have changed. */
  DELETE_RECEIVEING_ADDRESS_FINISH_REFRESH: event('DeleteReceivingAddressFinishRefresh'),
};
