/** What other areas use of the maintenance. */
export { TimeAccumulator } from './repair/TimeAccumulator';
