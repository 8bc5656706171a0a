import { BaseApiService } from '@/api/BaseApiService';
import { signIn } from '@/login/signIn';

/** Signs a sample person in without the sign-in's screens: the administrator, who has two tenants, to the first. */
export const enter = (credential: string, password: string) => {
  const tid = credential === '10001' ? 1 : null;
  return signIn({ credential, ask: () => BaseApiService.login({ credential, password, deviceId: null, tid }) }, {});
};
