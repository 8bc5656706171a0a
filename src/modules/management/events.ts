import { event } from '@/events/bus';

/** A workbench was composed or changed. */
export const WORKBENCH_SAVED = event('workbenchSaved');
/** Somebody has opened a reminder that urges them. */
export const REMINDER_READ = event('reminderRead');
/** A page of the executives was pulled down: its cards load again. */
export const BOARDS_PULLED = event('boardsPulled');
