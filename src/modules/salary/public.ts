/** What the browser tests use to see what stands behind the sign-in and the check of the phone's holder. */
export { salarySystem } from './session';
export { useLock } from './Unlocked';
