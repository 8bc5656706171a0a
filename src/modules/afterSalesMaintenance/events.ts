/*
 * Exports the after-sales feature's event table, which has no entries.
 */
import { event } from '@/events/bus';

export const AsmEvents = {
};
