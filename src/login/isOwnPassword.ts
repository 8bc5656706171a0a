import { AccountApi } from '@/api/AccountApi';
import { ApiException } from '@/api/ApiException';
import { loginRes } from '@/api/session';
import { DeviceIdService } from '@/platform/deviceId';
import { rememberedAccount } from './rememberedAccount';

const unnoticed = { showError: false, anonymous: true };

/**
 * Whether a password is that of the signed-in person. What this phone can't confirm itself, having no password or an
 * older one, the server is asked by a sign-in that nobody takes up: the person stays signed in as they are.
 */
export async function isOwnPassword(password: string): Promise<boolean> {
  const [login, remembered] = await Promise.all([loginRes.load(), rememberedAccount.load()]);
  if (!login) return false;
  const { credential, userinfo } = login;
  if (remembered?.credential === credential && remembered.password === password) return true;
  const deviceId = await DeviceIdService.getDeviceId();
  try {
    await AccountApi.login({ credential, password, deviceId, tid: userinfo.tenantID }, unnoticed);
    return true;
  } catch (error) {
    if (error instanceof ApiException && error.isRefusal) return false;
    throw error;
  }
}
