import { replaceIdCardChars } from '@/utils/ComUtils';

/** The number of the wallet: the account name behind "65", most of it hidden. */
export const maskedAccount = (account: string) => (account ? replaceIdCardChars(`65${account.slice(1)}`, 2, 4) : '');
