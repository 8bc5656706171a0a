import { collection } from '../base/collection';
import { main } from '../base/sandbox';
import { checkCode } from '../base/smsCodes';

/** A company that asks for a trial account. Somebody reviews it; the answer goes to the phone number. */
interface TrialApplication {
  id: string;
  name: string;
  socialCreditNo: string;
  realName: string;
  phoneNumber: string;
}
export const trialApplications = collection<TrialApplication>('trialApplication', () => []);

main.open.post(
  '/api/Operator/accountTrial',
  'name socialCreditNo realName phoneNumber verificationCode',
  ({ company, args: { name, socialCreditNo, realName, phoneNumber, verificationCode, verificationKey } }) => {
    checkCode(company, phoneNumber, verificationCode, verificationKey)();
    trialApplications(company).add({ name, socialCreditNo, realName, phoneNumber });
  },
);
