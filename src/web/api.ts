import { client } from '@/api/client';

/** Outsourced work. */
export const WWApiService = {
  /** The token with which the supply-chain application lets the user in. */
  GetOutsourcingAccount: client().load<string>('/api/Account/GetOutsourcingAccount'),
};
