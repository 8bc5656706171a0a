import { BaseApiService } from '@/api/BaseApiService';
import { forgetFailures } from '@/api/failures';
import { cacheClear, userUtil } from '@/api/session';
import { DeviceIdService } from '@/platform/deviceId';
import { clearUnfinishedWork } from '@/platform/store';
import { useAuth } from './AuthContext';

/** Tells the server when the person left. It needs the token, so it goes first; signing out doesn't wait long for it. */
async function reportSignOut() {
  const phoneNumber = userUtil.getUser()?.phoneNumber;
  if (!phoneNumber) return;
  const deviceId = (await DeviceIdService.getDeviceId()) ?? '';
  await BaseApiService.UpdateLogoutTime({ phoneNumber, deviceId }, { showError: false, timeout: 2000 }).catch(() => {});
}

/** Ends the session on this phone and shows the sign-in; `report` when the person asked for it themselves. */
export async function signOut({ report = false } = {}) {
  if (report) {
    await reportSignOut();
    await clearUnfinishedWork();
  }
  await cacheClear();
  forgetFailures();
  await useAuth.getState().setIsSignedIn(false);
}
