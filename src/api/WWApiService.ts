import { client } from './client';

const { load } = client();

/** Outsourced work. */
export const WWApiService = {
  /** The token with which the supply-chain application lets the user in. */
  GetOutsourcingAccount: load<string>('/api/Account/GetOutsourcingAccount'),
};
