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
import './fieldSignIn';
import './home';
import './llm';
import './location';
import './memberDay';
import './ocr';
import './personal';
import './plm';
import './projects';
import './realName';
import './team';
import './trial';
import './visits';
import './webSignIn';
import './workbench';

export { companyOf } from './company';
export { play } from './sandbox';
