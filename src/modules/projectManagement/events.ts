/*
 * Exports the event table of project management, which has no entries.
 */
import { AppEventNames } from '@/events/app';
import { event } from '@/events/bus';

export const PMEvents = {
};


