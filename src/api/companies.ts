import { client } from './client';
import { me } from './me';

/** A company in which somebody's phone number is registered, and what they do there. */
export interface SignedCompany {
  id: string;
  companyName: string;
  /** When they signed. */
  createTime?: string;
  position?: string;
  departmentName?: string;
}

const ChangeElectronicContract = client().all<{ opphonenumber: string }, SignedCompany>(
  '/api/Operator/ChangeElectronicContract',
);

/** The companies in which the signed-in person's phone number is registered; they may sign in by another name. */
export const myCompanies = async (): Promise<SignedCompany[]> =>
  (await ChangeElectronicContract({ opphonenumber: (await me()).phoneNumber })) ?? [];
