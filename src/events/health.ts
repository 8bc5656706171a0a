import { event } from './bus';

/** One of the user's return-to-work applications was changed. */
export const RETURN_WORK_EDIT_FINISHED_REFRESH = event('ReturnEditFinishedRefresh');
