import { setDefaultConfig } from 'antd-mobile';
import { onSessionEnd, userUtil } from '@/api/session';
import { initLocation, LocationManager } from '@/location/LocationManager';
import { keepFieldInSight, replaceFigures } from '@/platform/keyboard';
import { push } from '@/platform/push';
import { platform } from '@/platform/shell';
import { stored } from '@/platform/store';
import { useAuth } from '@/session/AuthContext';
import { consentGiven } from '@/session/consent';
import { getLocales, isChinese } from '@/translations';
import { asItCame } from '@/utils/normalized';
import { openLink, startAppEvents } from './AppEvents';

/** What runs beside the screens, started once the first frame has been seen. */

const systemLanguage = stored<string>('systemLanguage', 'device');

/** The control kit's own words are Chinese unless told otherwise. */
async function speakEnglish() {
  const { default: locale } = await import('antd-mobile/es/locales/en-US');
  setDefaultConfig({ locale });
}

/** Position and notifications wait for the consent. */
function startServices() {
  initLocation();
  if (LocationManager.isEnabled()) void LocationManager.startTracking();
  const user = userUtil.getUser();
  // A session that has expired overnight ends before anything here listens.
  if (user) push.bind(asItCame(user));
  else clearTray();
  if (platform() !== 'android' || useAuth.getState().notificationAuth) push.start();
}

function clearTray() {
  push.clearAllNotifications();
  push.setBadge(0);
}

export async function startUp() {
  startAppEvents();
  onSessionEnd(() => {
    push.unbind();
    clearTray();
  });
  keepFieldInSight();
  replaceFigures();
  void openLink();
  if (!isChinese()) void speakEnglish();
  void systemLanguage.save((getLocales()[0] ?? 'zh').split('-')[0] ?? 'zh');
  if (await consentGiven()) useAuth.getState().setPolicyAgree(true);
  if (useAuth.getState().policyAgree) return startServices();
  const stop = useAuth.subscribe(({ policyAgree }) => {
    if (!policyAgree) return;
    stop();
    startServices();
  });
}
