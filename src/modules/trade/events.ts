/*
 * Holds the table of the shop's bus events, with no entry yet.
 */
import { event } from '@/events/bus';

export const SMEventNames = {
};
