import { create } from 'zustand';
import { BaseApiService } from '@/api/BaseApiService';
import { isOwnSession, loginRes, userUtil } from '@/api/session';
import { AppEventNames } from '@/events/app';
import { on } from '@/events/bus';
import { knownRoutes, NavigationService } from '@/navigation/NavigationService';
import { biometrics } from '@/platform/biometrics';
import { push } from '@/platform/push';
import { setting, stored } from '@/platform/store';
import type { Permission } from '@/utils/people';
import { SnackbarUtils } from '@/utils/toast';
import { type BadgeObject, type BadgeSource, isBadgeRefreshRoute } from './badgeService';
import { badgeService } from './badges';
import type { TypeMenuMap } from './menuTypes';

const settings = {
  notificationAuth: setting('notificationAuth', 'device', false),
  elderMode: setting('elderMode', 'device', false),
  fontScale: setting('fontScale', 'device', 1),
  homeMode: setting('homeMode', 'device', 2),
  iconThemStyle: setting('iconThemStyle', 'device', 1),
};

const permissionCache = stored<Permission[]>('userAllFuncPermissions', 'session');

/** The session state that every screen shares. */
export interface AuthContext {
  isSignedIn: boolean;
  /** True from a tenant switch until the next sign-in: the sign-in then asks for the tenant at once. */
  switchTid: boolean;
  biometricKeysExist: boolean;
  policyAgree: boolean;
  notificationAuth: boolean;
  userFeatures: Permission[];
  /** How far the person's rights are known. Those that failed to load are asked for again. */
  rights: 'coming' | 'failed' | 'known';
  /** Nothing until the rights and the features' tables are there. */
  typeMenuMap?: TypeMenuMap;
  badge: number;
  badgeObj: BadgeObject;
  elderMode: boolean;
  fontScale: number;
  /** 1 the menu grid, 2 the home with widgets, 3 the composed workbench. */
  homeMode: number;
  iconThemStyle: number;
  /** Signing in shows the signed-in screens only once the person's menus exist. */
  setIsSignedIn(isSignedIn: boolean): Promise<void>;
  setSwitchTid(switchTid: boolean): void;
  setBiometricKeysExist(exist: boolean): void;
  setPolicyAgree(agree: boolean): void;
  openNotificationAuth(): void;
  closeNotificationAuth(): void;
  setElderMode(on: boolean): void;
  setFontScale(scale: number): void;
  setHomeMode(mode: number): void;
  setIconThemStyle(theme: number): void;
  /** For a screen with badges that is in front: refreshes the counts that are due, with `force` the fresh ones too. */
  attemptRefreshBadge(force?: boolean): Promise<boolean[]>;
}

export const useAuth = create<AuthContext>()((set, get) => ({
  isSignedIn: true,
  switchTid: false,
  biometricKeysExist: false,
  policyAgree: false,
  notificationAuth: settings.notificationAuth.get(),
  userFeatures: [],
  rights: 'coming',
  badge: 0,
  badgeObj: {},
  elderMode: settings.elderMode.get(),
  fontScale: settings.fontScale.get(),
  homeMode: settings.homeMode.get(),
  iconThemStyle: settings.iconThemStyle.get(),

  async setIsSignedIn(isSignedIn) {
    if (isSignedIn) {
      await loadPermissionsFromServer();
      return set({ isSignedIn: true, switchTid: false });
    }
    badgeService.reset();
    set({ isSignedIn: false });
  },
  setSwitchTid(switchTid) {
    if (!switchTid) return set({ switchTid });
    badgeService.reset();
    set({ isSignedIn: false, switchTid });
  },
  setBiometricKeysExist: (biometricKeysExist) => set({ biometricKeysExist }),
  setPolicyAgree: (policyAgree) => set({ policyAgree }),
  openNotificationAuth() {
    SnackbarUtils.show('获取应用列表信息：极光推送 SDK 采用合并链路技术，以达到为用户节省电量的目的。');
    settings.notificationAuth.set(true);
    set({ notificationAuth: true });
    push.askPermission();
    push.start();
  },
  closeNotificationAuth() {
    settings.notificationAuth.set(false);
    set({ notificationAuth: false });
  },
  setElderMode(elderMode) {
    set({ elderMode });
    settings.elderMode.set(elderMode);
  },
  setFontScale(fontScale) {
    set({ fontScale });
    settings.fontScale.set(fontScale);
  },
  setHomeMode(homeMode) {
    set({ homeMode });
    settings.homeMode.set(homeMode);
  },
  setIconThemStyle(iconThemStyle) {
    set({ iconThemStyle });
    settings.iconThemStyle.set(iconThemStyle);
  },
  attemptRefreshBadge: (force = false) => badgeService.refresh({ visible: countsBadges(get()), force }),
}));

/** Whether the signed-in person holds a permission. What needs none is everybody's. */
export const may = (permission?: string) =>
  !permission || useAuth.getState().userFeatures.some(({ name }) => name === permission);
/** The same for a screen, which is drawn again when the rights come or change: `useMay()('AnnouncementList')`. */
export function useMay() {
  useAuth(({ userFeatures }) => userFeatures);
  return may;
}

const countsBadges = ({ isSignedIn, policyAgree }: AuthContext) =>
  isSignedIn && policyAgree && document.visibilityState === 'visible';

/** Marks badge sources as changed, and fetches them if a screen shows them. */
export function refreshBadges(sources?: BadgeSource[]) {
  badgeService.invalidate(sources);
  const isShown = isBadgeRefreshRoute(NavigationService.currentRoute());
  return badgeService.refresh({ visible: isShown && countsBadges(useAuth.getState()), sources });
}

// Here and not among the other events, which are heard only after the first frame: its requests may be refused.
on(AppEventNames.ERROR_TOKEN_EXPIRED, () => void useAuth.getState().setIsSignedIn(false));

badgeService.subscribe((badgeObj) => {
  const badge = Object.values(badgeObj).reduce((sum, count) => sum + count, 0);
  useAuth.setState({ badgeObj, badge });
  if (useAuth.getState().policyAgree) push.setBadge(badge);
});

/** One size rule for every text: twice the size in care mode, else the user's own scale. */
const applyFontScale = ({ elderMode, fontScale }: AuthContext) =>
  document.documentElement.style.setProperty('--font-scale', String(elderMode ? 2 : fontScale || 1));
applyFontScale(useAuth.getState());
useAuth.subscribe(applyFontScale);

function takePermissions(permissions: Permission[]) {
  badgeService.configure({ operatorID: userUtil.getUser()?.userGuid, permissions });
  useAuth.setState({ userFeatures: permissions, rights: 'known' });
}

type MenuSource = () => Promise<(permissions: Permission[]) => TypeMenuMap>;
let menuSource: MenuSource = async () => () => new Map();
/** Called by the application, which knows all features: their menus come from here. */
export const provideMenus = (source: MenuSource) => {
  menuSource = source;
};

/** Works out the user's menus. Their tables are large, so a start draws its first frame before. */
export async function loadMenus() {
  // Before the screens are registered the menus would offer what this build lacks.
  if (!knownRoutes() || useAuth.getState().rights !== 'known') return;
  const permittedMenus = await menuSource();
  useAuth.setState(({ userFeatures }) => ({ typeMenuMap: permittedMenus(userFeatures) }));
}

export async function loadPermissionsFromServer() {
  const permissions = await BaseApiService.GetOperatorMobileRoles().catch((error) => {
    if (useAuth.getState().rights !== 'known') useAuth.setState({ rights: 'failed' });
    throw error;
  });
  takePermissions(permissions);
  await loadMenus();
  const user = userUtil.getUser();
  if (user && (await isOwnSession())) await permissionCache.save(permissions, user.userGuid);
}

/** Asks once more for rights that didn't come, whenever somebody looks. */
export async function mendRights() {
  if (useAuth.getState().rights === 'failed') await loadPermissionsFromServer().catch(() => {});
}
on(AppEventNames.CATCH_UP, mendRights);

/** Takes up the stored sign-in and the permissions as they were stored; only without these is the server asked. */
export async function restoreSession() {
  const keysKnown = biometrics
    .keysExist()
    .catch(() => false)
    .then((biometricKeysExist) => useAuth.setState({ biometricKeysExist }));
  const user = (await loginRes.load())?.userinfo;
  if (!user?.token) {
    // The sign-in opens with the fingerprint where the phone holds its keys.
    await keysKnown;
    return useAuth.setState({ isSignedIn: false });
  }
  userUtil.setUser(user);
  const cached = await permissionCache.load(user.userGuid);
  if (Array.isArray(cached)) takePermissions(cached);
  else void loadPermissionsFromServer().catch(() => {});
}
