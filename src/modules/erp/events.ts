import { event } from '@/events/bus';

/** After these the open lists and documents load again. */
export const ErpEvents = {
};
