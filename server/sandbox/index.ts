/** The features that the sandbox plays: one line for each. */
import './account';
import './accountSecurity';
import './administrative';
import './applicationForms';
import './approvals';
import './attendance';
import './attendanceFigures';
import './crm';
import './directory';
import './home';
import './location';
import './ocr';
import './personal';
import './plm';
import './realName';
import './trial';
import './webSignIn';
import './workbench';

export { companyOf } from './company';
export { play } from './sandbox';
