/** The features that the sandbox plays: one line for each. */
import './account';
import './accountSecurity';
import './administrative';
import './applicationForms';
import './attendance';
import './attendanceFigures';
import './crm';
import './directory';
import './home';
import './location';
import './personal';
import './webSignIn';
import './workbench';

export { companyOf } from './company';
export { play } from './sandbox';
