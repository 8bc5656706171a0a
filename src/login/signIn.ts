import { AccountApi } from '@/api/AccountApi';
import { ApiException } from '@/api/ApiException';
import { quiet, type RequestOptions } from '@/api/Request';
import { loginRes, realName, sessionWiped, type UserInfo, userUtil } from '@/api/session';
import { AppConfig } from '@/config/AppConfig';
import { NavigationService } from '@/navigation/NavigationService';
import { biometrics } from '@/platform/biometrics';
import { pressed } from '@/platform/code';
import { credentials } from '@/platform/credentials';
import { DeviceIdService } from '@/platform/deviceId';
import { push } from '@/platform/push';
import { clearSessionEntries, setting, stored } from '@/platform/store';
import { useAuth } from '@/session/AuthContext';
import { asItCame } from '@/utils/normalized';
import { type Account, rememberedAccount } from './rememberedAccount';

/** Who signs in, and with what. */
export interface Proof {
  credential: string;
  /** Kept for the next time; a sign-in without one makes the phone forget the last. */
  password?: string;
  /** Asks the server. Without a tenant it may answer with those to choose from. */
  ask(tid: string | null, deviceId: string | null): Promise<UserInfo>;
}

interface Way {
  /** Another phone than the account's main device has to be verified first. */
  mainDeviceCheck?: boolean;
  rememberAccount?: boolean;
  registerTerminal?: boolean;
}

/** What the ways of signing in have apart. */
export const ways = {
  password: { mainDeviceCheck: true, rememberAccount: true, registerTerminal: true },
  smsCode: { rememberAccount: true },
  biometrics: { mainDeviceCheck: true, registerTerminal: true },
} satisfies Record<string, Way>;

export const passwordProof = ({ credential, password }: Account): Proof => ({
  credential,
  password,
  ask: (tid, deviceId) => AccountApi.login({ credential, password, deviceId, tid }),
});

/**
 * The remembered password, sent without asking the person. One that the server refuses is forgotten, so that it isn't
 * sent a second time.
 */
export const rememberedProof = (account: Account): Proof => {
  const proof = passwordProof(account);
  return {
    ...proof,
    ask: (tid, deviceId) =>
      proof.ask(tid, deviceId).catch(async (error: unknown) => {
        if (error instanceof ApiException && error.isRefusal)
          await rememberedAccount.save({ ...account, password: '' });
        throw error;
      }),
  };
};

/** What has come of a proof: somebody who may enter once their phone is known. */
interface Entering {
  userinfo: UserInfo;
  credential: string;
  way: Way;
  deviceId: string | null;
}

/**
 * Waits for this phone to become the account's main device, also while the phone drops the page: whoever looks up the
 * code in their messages leaves it.
 */
const waiting = stored<Entering>('waitingSignIn', 'session', 15 * 60_000);
const WAITING_PASSWORD = 'waitingPassword';
/** For the screens that start a sign-in: back in front of the person, they have nothing to wait for any more. */
export const forgetWaitingSignIn = () => {
  void waiting.remove();
  void credentials.remove(WAITING_PASSWORD);
};

/** This phone has become the main device: the sign-in that waited for it goes on. False where none waits. */
export async function goOnSigningIn() {
  const [entering, password] = await Promise.all([waiting.load(), credentials.get(WAITING_PASSWORD)]);
  forgetWaitingSignIn();
  if (entering) await enter(entering, password);
  return !!entering;
}

/** The sign-in that was started last: an answer to an older one signs nobody in. */
let latest = 0;

/**
 * Signs in and opens the signed-in screens. On the way the person may choose a tenant, and may have to verify the
 * phone. It fails when a request fails, which the person has then been told. Whoever has gone on to another screen
 * meanwhile has given it up.
 */
export async function signIn({ credential, password, ask }: Proof, way: Way) {
  const mine = ++latest;
  let screen = NavigationService.currentRoute();
  await sessionWiped();
  // The first screen of all isn't known yet while it is drawn.
  screen ??= NavigationService.currentRoute();
  const isWanted = () => mine === latest && screen === NavigationService.currentRoute();
  const deviceId = await DeviceIdService.getDeviceId();
  let tid: string | undefined;
  let userinfo = await ask(null, deviceId);
  while (isWanted() && userinfo.tenant && userinfo.tenant.length > 1) {
    const { choose } = await pressed(() => import('@/components/overlay/dialogs'));
    const tenants = userinfo.tenant.map(({ name, tenantId }) => ({ text: name, value: tenantId }));
    tid = await choose(tenants, '选择要进入的企业');
    if (tid === undefined) return;
    userinfo = await ask(tid, deviceId);
  }
  const tenantId = tid ?? userinfo.tenantID;
  const entering = { userinfo, credential, way, deviceId };
  const isKnown = !isWanted() || !way.mainDeviceCheck || (await isMainDevice(credential, tenantId, deviceId));
  if (!isWanted()) return;
  if (isKnown) return enter(entering, password);
  await waiting.save(entering);
  if (password) await credentials.set(WAITING_PASSWORD, password);
  const params = { credential, phone: credential, maskedPhone: maskPhoneNumber(credential), tid: tenantId };
  await NavigationService.push('MainDeviceVerifyPage', params);
}

export async function isMainDevice(
  credential: string,
  tenantId: string,
  deviceId: string | null,
  options?: RequestOptions,
) {
  if (AppConfig.MAIN_DEVICE_EXEMPT_PHONES.includes(credential)) return true;
  return (await AccountApi.CheckIsMainDevice({ deviceId, credential, tenantId }, options)) === true;
}

/** Who signed in last on this phone. */
const lastPerson = setting('lastPerson', 'device', '');

/** The finger opens the remembered account. It belongs to whoever switched it on, so it goes when somebody else signs in. */
async function takeFingerFromOthers({ userGuid }: UserInfo, credential: string) {
  const last = lastPerson.get();
  const isSame = last ? last === userGuid : (await rememberedAccount.load())?.credential === credential;
  lastPerson.set(userGuid);
  if (isSame) return;
  await biometrics.deleteKeys().catch(() => {});
  useAuth.getState().setBiometricKeysExist(false);
}

/** Keeps the sign-in on the phone, then shows the signed-in screens. */
async function enter({ userinfo, credential, way, deviceId }: Entering, password = '') {
  // Another page of this browser may have signed in somebody else meanwhile.
  await clearSessionEntries();
  await takeFingerFromOthers(userinfo, credential);
  // Only a sign-in that was tested against the main device vouches for the phone.
  await loginRes.save({ userinfo, credential, mobileID: way.mainDeviceCheck ? deviceId : null });
  userUtil.setUser(userinfo);
  realName.set(userinfo.userName);
  if (way.rememberAccount)
    await rememberedAccount
      .save({ credential, password })
      .catch((error) => console.warn('the account could not be remembered', error));
  push.bind(asItCame(userinfo));
  if (way.registerTerminal) {
    const terminal = { terminalType: '手机', terminalMac: 'N/A', terminalIP: null, firmwareVersion: 'N/A' };
    const quietly = { ...quiet, harmless: true };
    void AccountApi.TerminalReg({ ...terminal, terminalNo: deviceId }, quietly).catch(() => {});
  }
  await useAuth.getState().setIsSignedIn(true);
}

/** A phone number as it may be shown to whoever holds the phone: 138****6000. */
export const maskPhoneNumber = (phone: string) =>
  phone.length < 7 ? phone : `${phone.slice(0, 3)}****${phone.slice(-4)}`;

/** Opens the password's screen, or goes back to it. */
export function openLogin() {
  NavigationService.closeAbove('Login');
  void NavigationService.push('Login');
}
