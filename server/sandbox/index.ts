/** The features that the sandbox plays: one line for each. */
import './account';
import './directory';

export { companyOf } from './company';
export { play } from './sandbox';
