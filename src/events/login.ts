import { event } from './bus';

/** This phone has become the main device of the account that is signing in. */
export const MAIN_DEVICE_VERIFIED = event('MAIN_DEVICE_VERIFIED');
