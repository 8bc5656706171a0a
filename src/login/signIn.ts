import { BaseApiService } from '@/api/BaseApiService';
import { loginRes, userUtil } from '@/api/session';
import { push } from '@/platform/push';
import { useAuth } from '@/session/AuthContext';

/** Signs in with the account's password and opens the signed-in screens. */
export async function signIn(credential: string, password: string, tid: number | null = null) {
  const userinfo = await BaseApiService.login({ credential, password, deviceId: null, tid });
  if (userinfo.tenant?.length) return userinfo.tenant;
  await loginRes.save({ userinfo, credential, mobileID: null });
  userUtil.setUser(userinfo);
  push.bind(userinfo);
  await useAuth.getState().setIsSignedIn(true);
}
