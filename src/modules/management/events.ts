import { event } from '@/events/bus';

/** A workbench was composed or changed. */
export const WORKBENCH_SAVED = event('workbenchSaved');
