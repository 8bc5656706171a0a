import { KQApiService } from '@/api/KQApiService';
import { quiet } from '@/api/Request';
import { loginRes, renewSignIn, signedInUser, userUtil } from '@/api/session';
import { AppEventNames } from '@/events/app';
import { type EventName, emit, on } from '@/events/bus';
import { RECEPTION_MEAL_DECIDED } from '@/events/dining';
import { KQEvents } from '@/events/kq';
import { LOCATION_CHANGED } from '@/events/location';
import { PGEventNames } from '@/events/pg';
import { openByName, whenRoutesReady } from '@/navigation/NavigationService';
import { insist } from '@/platform/code';
import { DeviceIdService } from '@/platform/deviceId';
import { type PushEvent, push } from '@/platform/push';
import { may, refreshBadges, useAuth } from '@/session/AuthContext';
import type { BadgeSource } from '@/session/badgeService';
import { signOut } from '@/session/signOut';
import { companyNow, companyToday, untilMidnight } from '@/utils/companyTime';
import { ToastUtils } from '@/utils/toast';

/** What the application does when something happens outside the screen in front. */

/** Something was read or decided: the counts behind these badges have changed. */
const badgeChanges: [EventName, BadgeSource[]][] = [
  [AppEventNames.MESSAGE_READ, ['messages']],
  [KQEvents.PASSAUDIT_OPERATOR_FINISHED_REFRESH, ['attendance']],
  [KQEvents.EDIT_GUARANTEE_INFO_REFRESH, ['attendance']],
  [RECEPTION_MEAL_DECIDED, ['attendance']],
  [PGEventNames.AUDIT_WORK_DATA_FINISH_REFRESH, ['pg', 'rw']],
  [PGEventNames.RETRACT_AUDIT_WORK_DATA_FINISH_REFRESH, ['pg', 'rw']],
  [PGEventNames.GROUP_AUDIT_WORK_DATA_FINISH_REFRESH, ['pg', 'rw']],
  [PGEventNames.WORK_ADDED, ['pg', 'rw']],
];

/** A phone that slept through midnight notices within this time. */
const LOOK_AGAIN = 60_000;
let day = companyToday();
function lookAtDay() {
  if (day === companyToday()) return;
  day = companyToday();
  emit(AppEventNames.NEW_DAY);
}
/** Says when the company's midnight has passed; a hidden page hears of it when it is looked at again. */
function watchDay() {
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    if (document.visibilityState === 'visible') lookAtDay();
    timer = setTimeout(wait, Math.min(untilMidnight(), LOOK_AGAIN));
  };
  wait();
  return () => clearTimeout(timer);
}

function catchUp() {
  lookAtDay();
  void refreshBadges();
  emit(AppEventNames.CATCH_UP);
}

/** Comes soon after the start: a page that loads anew when it has to ask would lose the question. */
async function fetchQuestions(): Promise<void> {
  await Promise.all([import('@/login/AuthLoginModal'), import('@/components/overlay/dialogs')]);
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

let isLeaving = false;
/** Another page has signed in somebody else. This one shows them too, or, while they are still on their way, the sign-in. */
async function followOtherPerson() {
  if (isLeaving) return;
  isLeaving = true;
  await insist(fetchQuestions);
  const { tell } = await import('@/components/overlay/dialogs');
  await tell('这个浏览器已经登录了另一个账号', {
    fact: '一个浏览器同时只能用一个账号。刚才的内容没有发送。',
    yes: '刷新页面',
  });
  isLeaving = false;
  const [user, shown] = [await signedInUser(), userUtil.getUser()];
  if (user && user.userGuid === shown?.userGuid && user.tenantID === shown.tenantID) await signOut();
  else location.reload();
}

async function reportPosition({ latitude, longitude }: { latitude: number; longitude: number }) {
  if (!(await loginRes.load())) return;
  const deviceId = await DeviceIdService.getDeviceId();
  const report = { deviceId, positionTime: companyNow(), lat: latitude, lng: longitude, isGPS: 1 };
  await KQApiService.ReportVkGpsLocationInfo(report, { ...quiet, harmless: true }).catch(() => {});
}

/** Links into the application: what they contain, wherever it stands, and the screen that they open for its permission. */
const links = { 'ceo-dashboard': 'CEODashboard' };

/** Resolves once the person's rights are there; after a failure they are asked for whenever somebody looks. */
const rightsKnown = () =>
  new Promise<void>((resolve) => {
    if (useAuth.getState().rights === 'known') return resolve();
    const stop = useAuth.subscribe(({ rights }) => {
      if (rights !== 'known') return;
      stop();
      resolve();
    });
  });

/** Follows the link that opened the page, once somebody is signed in. A reload doesn't follow it again. */
export async function openLink() {
  const link = location.pathname + location.search + location.hash;
  const [, route] = Object.entries(links).find(([word]) => link.includes(word)) ?? [];
  if (!route) return;
  history.replaceState(history.state, '', '/');
  await Promise.all([whenRoutesReady, rightsKnown()]);
  if (may(route)) openByName(route);
  else ToastUtils.show('您没有权限查看这个页面');
}

/** Starts listening; returns the function that stops it. */
export function startAppEvents(): () => void {
  const onActive = () => document.visibilityState === 'visible' && catchUp();
  document.addEventListener('visibilitychange', onActive);
  void renewSignIn();
  void whenRoutesReady.then(() => insist(fetchQuestions));
  const removers = [
    () => document.removeEventListener('visibilitychange', onActive),
    watchDay(),
    push.addNotificationListener(onNotification),
    on(LOCATION_CHANGED, reportPosition),
    on(AppEventNames.OTHER_PERSON, followOtherPerson),
    on(AppEventNames.NEW_DAY, () => void renewSignIn()),
    ...badgeChanges.map(([name, sources]) => on(name, () => void refreshBadges(sources))),
  ];
  return () => {
    for (const remove of removers) remove();
  };
}
