import { credentials } from '@/platform/credentials';
import { stored } from '@/platform/store';

export interface Account {
  credential: string;
  password: string;
}

const account = stored<{ credential: string }>('account', 'device');
const PASSWORD = 'accountPassword';

/** The account that signed in last on this phone. Its password lies apart, in the credential store. */
export const rememberedAccount = {
  async load(): Promise<Account | undefined> {
    const known = await account.load();
    return known && { credential: known.credential, password: (await credentials.get(PASSWORD)) ?? '' };
  },
  async save({ credential, password }: Account) {
    await account.save({ credential });
    await (password ? credentials.set(PASSWORD, password) : credentials.remove(PASSWORD));
  },
  /** It has been changed: the next sign-in asks for the new one. */
  forgetPassword: () => credentials.remove(PASSWORD),
};
