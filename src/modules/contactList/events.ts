import { event } from '@/events/bus';

/** After what the lists and sheets of each side load again. */
export const LiaisonEvents = {
};
