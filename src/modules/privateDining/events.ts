import { event } from '@/events/bus';

/** The dishes of a booking were chosen. */
export const DISHES_SENT = event('ServeMealOrderConfirm');
