import { event } from './bus';

/** Somebody signed in at a customer's for a work order, or the after-sales service has heard of it. */
export const JOB_SIGNED_IN = event('AsmSignedIn');
