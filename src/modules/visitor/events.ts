import { event } from '@/events/bus';

/** What the visitor screens tell one another, after the server has taken a change. */
export const FKEventNames = {
};
