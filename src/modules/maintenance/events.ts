import { event } from '@/events/bus';

/** What the maintenance screens tell one another, after the server has taken a change. */
export const WBEventNames = {
};
