import { AppConfig } from '@/config/AppConfig';
import { AppEventNames } from '@/events/app';
import { emit, on } from '@/events/bus';
import { shareToken } from '@/platform/sharedToken';
import { speakFor } from '@/platform/shownPerson';
import { clearSessionEntries, setPerson, setting, stored } from '@/platform/store';
import { asItCame, normalized } from '@/utils/normalized';
import { send } from './http';
import { idsOf } from './ids';

interface ServiceAddress {
  code: string;
  serviceUrl: string;
}

/** The signed-in person as the main back end describes them. */
export interface UserInfo {
  token: string;
  userGuid: string;
  userName: string;
  /** The number of the employee. */
  userNo?: string | null;
  phoneNumber: string;
  tenantID: string;
  tenantGuID: string;
  companyName: string;
  departmentName?: string;
  position?: string;
  /** Path of the photo, relative to `PIC_URL`. */
  headImgUrl?: string;
  serviceAddressInfoOutputs?: ServiceAddress[];
  isExemptReturnWorkApply?: boolean;
  /** Only in an answer that asks the person to choose: the tenants of the account. */
  tenant?: { name: string; tenantId: string }[];
}

export interface LoginRes {
  userinfo: UserInfo;
  /** The account name that signed in. */
  credential: string;
  mobileID: string | null;
}

export const loginRes = stored<LoginRes>('loginRes', 'session');

/** Says who asks. Read for each request, so that a new sign-in takes effect with the next one. */
export async function ownToken(): Promise<{ token?: string }> {
  const token = (await loginRes.load())?.userinfo?.token;
  return token ? { token } : {};
}

/** The signed-in person's full name, for features that only name them. */
export const realName = setting('KEY_REAL_NAME', 'session', '');

/** The mark by which the next start knows, before anything has loaded, which screen to fetch. */
const signedInMark = setting('signedIn', 'device', false);

let userInfo: UserInfo | null = null;

/** The signed-in person, for code that can't wait for the store. */
export const userUtil = {
  getUser: () => userInfo,
  setUser(user: UserInfo) {
    userInfo = user;
    // Told as they came at the sign-in: a day's first request has them right as well.
    normalized(asItCame(user), [], idsOf(AppConfig.BASE_URL));
    speakFor(user);
    setPerson(user.userGuid, user.tenantID);
    shareToken(user.token, AppConfig.APP_GROUP_IDENTIFIER_FOR_IOS);
    signedInMark.set(true);
  },
};

/** Keeps what the person has changed about themselves, such as their photo, until the next sign-in tells it anyway. */
export async function changeUser(change: Partial<UserInfo>) {
  const login = await loginRes.load();
  if (!login || !userInfo) return;
  userInfo = { ...userInfo, ...change };
  await loginRes.save({ ...login, userinfo: userInfo });
}

/** The signed-in user's stored sign-in, or nothing when there is none that a screen could work with. */
export async function signedInUser() {
  const login = await loginRes.load();
  return login?.credential && login.userinfo ? login.userinfo : undefined;
}

/** Whether what this page has loaded may be kept for its session: another page may have signed in somebody else. */
export async function isOwnSession() {
  const user = await signedInUser();
  return !!user && user.token === userInfo?.token;
}

type Cleaner = () => void | Promise<void>;
const cleaners = new Set<Cleaner>();

/**
 * Registers what has to stop or be forgotten when a session ends (position tracking, the push identity, the tokens of
 * a back end with a store of its own). Returns the function that takes the registration back.
 */
export function onSessionEnd(cleaner: Cleaner) {
  cleaners.add(cleaner);
  return () => cleaners.delete(cleaner);
}

/**
 * Wipes what belongs to the signed-in user from the phone. It only clears: showing the sign-in is its callers' work.
 * What belongs to the device or to a person stays for the next sign-in.
 */
export function cacheClear() {
  wiping ??= wipe().finally(() => {
    wiping = undefined;
  });
  return wiping;
}

/** A server doesn't know any more who signed in: the sign-in appears. */
export async function endSession() {
  await cacheClear();
  emit(AppEventNames.ERROR_TOKEN_EXPIRED);
}
on(AppEventNames.SIGN_IN_LOST, () => void endSession());

let wiping: Promise<void> | undefined;
/** The application's own server forgetting who signed in. Signing out doesn't wait for it. */
let forgetting: Promise<unknown> | undefined;
const forget = () => {
  forgetting = send({ method: 'post', url: '/session/end', timeout: 3000 }).catch(() => {});
};
onSessionEnd(forget);

let renewing: Promise<unknown> | undefined;
/** The application's own server remembers for a month who signed in; it is asked to begin that month anew. */
export async function renewSignIn() {
  const token = userInfo?.token;
  if (!token) return;
  renewing = send({ method: 'post', url: '/session/renew', headers: { token }, timeout: 5000 }).catch(() => {});
  await renewing;
  // Somebody has signed out meanwhile, maybe on another page: the late answer has brought them back there.
  if (!signedInMark.get()) forget();
}

/** Resolves when nothing of the last session is under way: whoever signs in at once would lose the new one to it. */
export const sessionWiped = async () => {
  await wiping;
  await renewing;
  await forgetting;
};

async function wipe() {
  signedInMark.delete();
  shareToken(null, AppConfig.APP_GROUP_IDENTIFIER_FOR_IOS);
  for (const clean of cleaners)
    try {
      await clean();
    } catch (error) {
      console.warn('a session could not be closed cleanly', error);
    }
  await clearSessionEntries();
  userInfo = null;
  speakFor();
}
