import { AccountApi } from '@/api/AccountApi';
import { signIn } from '@/login/signIn';
import { giveConsent } from '@/session/consent';

/**
 * Signs a sample person in without the sign-in's screens, consent included: the administrator, who has two tenants, to
 * the first.
 */
export const enter = async (credential: string, password: string) => {
  await giveConsent();
  const tid = credential === '10001' ? '1' : null;
  return signIn({ credential, ask: () => AccountApi.login({ credential, password, deviceId: null, tid }) }, {});
};
