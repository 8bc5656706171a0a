import { KQApiService } from '@/api/KQApiService';
import { loginRes } from '@/api/session';
import { AppEventNames } from '@/events/app';
import { type EventName, emit, on } from '@/events/bus';
import { KQEvents } from '@/events/kq';
import { LOCATION_CHANGED } from '@/events/location';
import { PGEventNames } from '@/events/pg';
import { openByName, whenRoutesReady } from '@/navigation/NavigationService';
import { DeviceIdService } from '@/platform/deviceId';
import { type PushEvent, push } from '@/platform/push';
import { refreshBadges, useAuth } from '@/session/AuthContext';
import type { BadgeSource } from '@/session/badgeService';
import { DateUtils } from '@/utils/DateUtils';
import { ToastUtils } from '@/utils/toast';

/** What the application does when something happens outside the screen in front. */

/** A back end of its own refused its token: its sign-in opens once, over whatever shows. */
const sideSignIns: [EventName, string][] = [
  [AppEventNames.PM_TOKEN_OVER_DUE, 'PMLogin'],
  [AppEventNames.CRM_TOKEN_OVER_DUE, 'CrmLogin'],
  [AppEventNames.AFTER_SALES_MAINTENANCE_TOKEN_OVER_DUE, 'AsmLogin'],
  [AppEventNames.ERP_TOKEN_OVER_DUE, 'ErpLogin'],
  [AppEventNames.SALARY_TOKEN_OVER_DUE, 'PaySlipLogin'],
];

/** Something was read or decided: the counts behind these badges have changed. */
const badgeChanges: [EventName, BadgeSource[]][] = [
  [AppEventNames.MESSAGE_READ, ['messages']],
  [KQEvents.PASSAUDIT_OPERATOR_FINISHED_REFRESH, ['attendance']],
  [KQEvents.EDIT_GUARANTEE_INFO_REFRESH, ['attendance']],
  [PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH, ['pg', 'rw']],
  [PGEventNames.RETRACT_AUDIT_WORK_DATA_FINISH_REFRESH, ['pg', 'rw']],
  [PGEventNames.GROUP_AUDIT_WORK_DATA_FINISH_REFRESH, ['pg', 'rw']],
];

function catchUp() {
  void refreshBadges();
  emit(AppEventNames.CATCH_UP);
}

async function onNotification({ notificationEventType, extras }: PushEvent) {
  catchUp();
  if (notificationEventType !== 'notificationArrived') return;
  if (extras?.type === 'crmnotice') openByName('CrmMessageCenter');
  if (extras?.type === 'sensitive') {
    push.clearAllNotifications();
    const { askSensitiveData } = await import('@/login/AuthLoginModal');
    await askSensitiveData({ name: extras.name ?? '', userId: extras.userId ?? '', code: extras.code ?? '' });
  }
}

async function reportPosition({ latitude, longitude }: { latitude: number; longitude: number }) {
  if (!(await loginRes.load())) return;
  const deviceId = await DeviceIdService.getDeviceId();
  const report = { deviceId, positionTime: DateUtils.formatS(new Date()), lat: latitude, lng: longitude, isGPS: 1 };
  await KQApiService.ReportVkGpsLocationInfo(report, { showLoading: false, showError: false }).catch(() => {});
}

/** Links into the application: the screen that each opens, and the permission that it needs. */
const links: Record<string, string> = { '/ceo-dashboard': 'CEODashboard' };

/** Follows the link that opened the page, once somebody is signed in. A reload doesn't follow it again. */
export async function openLink() {
  const route = links[location.pathname];
  if (!route) return;
  history.replaceState(history.state, '', '/');
  await whenRoutesReady;
  if (useAuth.getState().userFeatures.some(({ name }) => name === route)) openByName(route);
  else ToastUtils.show('您没有权限查看这个页面');
}

/** Starts listening; returns the function that stops it. */
export function startAppEvents(): () => void {
  const onActive = () => document.visibilityState === 'visible' && catchUp();
  document.addEventListener('visibilitychange', onActive);
  const removers = [
    () => document.removeEventListener('visibilitychange', onActive),
    push.addNotificationListener(onNotification),
    on(LOCATION_CHANGED, reportPosition),
    ...sideSignIns.map(([name, route]) => on(name, () => void openByName(route))),
    ...badgeChanges.map(([name, sources]) => on(name, () => void refreshBadges(sources))),
  ];
  return () => {
    for (const remove of removers) remove();
  };
}
