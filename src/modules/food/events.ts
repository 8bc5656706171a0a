import { event } from '@/events/bus';

/** Orders were placed or taken back: what was chosen is on order now. */
export const ORDERS_SENT = event('ConfirmOrderRefresh');
