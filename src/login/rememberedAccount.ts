import { credentials } from '@/platform/credentials';
import { stored } from '@/platform/store';

export interface Account {
  credential: string;
  password: string;
  /** Its password was reset here, and nobody has signed in with it yet: whose finger this phone knows is another matter. */
  isNew?: boolean;
}

const account = stored<Pick<Account, 'credential' | 'isNew'>>('account', 'device');
const PASSWORD = 'accountPassword';

/** The account that signed in last on this phone. Its password lies apart, in the credential store. */
export const rememberedAccount = {
  async load(): Promise<Account | undefined> {
    const known = await account.load();
    return known && { ...known, password: (await credentials.get(PASSWORD)) ?? '' };
  },
  async save({ password, ...known }: Account) {
    await account.save(known);
    await (password ? credentials.set(PASSWORD, password) : credentials.remove(PASSWORD));
  },
  /** It has been changed: the next sign-in asks for the new one. */
  forgetPassword: () => credentials.remove(PASSWORD),
};
