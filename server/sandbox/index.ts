/** The features that the sandbox plays: one line for each. */
import './account';

export { companyOf } from './company';
export { play } from './sandbox';
