/*
 * Builds the rows of the personal centre in two arrangements, a normal one and a shorter one for
 * care mode. A caller passes what it knows to arranged, which has entriesOf make all the entries
 * afresh and then picks them by name, group by group. Rows carry their permission and "when" along
 * as data; nothing is filtered out here. Most rows name a route, while some run a function when
 * pressed, such as the pay slips, the printer, the update check and the policy.
 */
import {
  BadgeCheck,
  Bell,
  BookOpen,
  CalendarCheck,
  ChartColumn,
  ClipboardCheck,
  FileClock,
  FileSignature,
  HeartHandshake,
  IdCard,
  Images,
  KeyRound,
  LayoutGrid,
  MapPinned,
  Megaphone,
  Printer,
  RefreshCw,
  ScanLine,
  Settings,
  ShieldCheck,
  Smartphone,
  Store,
  UserCheck,
  UserPen,
  Wallet,
} from 'lucide-react';
import { DispatchApi } from '@/api/DispatchApi';
import { userUtil } from '@/api/session';
import type { Entry } from '@/components/EntryList';
import { tell } from '@/components/overlay/dialogs';
import { whenUnlocked } from '@/components/signIn/Unlocked';
import { openByName } from '@/navigation/NavigationService';
import { pressed } from '@/platform/code';
import { DeviceIdService } from '@/platform/deviceId';
import { labelPrinter } from '@/platform/labelPrinter';
import { installedVersion } from '@/platform/shell';
import type { BadgeObject } from '@/session/badgeService';
import { translate } from '@/translations';
import { checkUpdate } from './checkUpdate';

/** What the rows show beside their titles. */
export interface Known {
  /**
   * Two counts are read from it: myMessageCount for the messages and myAuditCount for the
   * approvals.
   */
  badges: BadgeObject;
  /** The name of the chosen label printer. */
  printer: string;
  /** Whether the server knows the person by this phone; absent while nobody can tell. */
  bound?: boolean;
  /** Opens the check that makes this phone the person's own. */
  verifyPhone: () => void;
  /**
   * Run by the scan row, which the care arrangement lists and the normal one doesn't.
   */
  scan: () => void;
}

/** Everything that the personal centre leads to. */
const entriesOf = ({ badges, printer, bound, verifyPhone, scan }: Known, isCare: boolean) => {
  // Read on each call and not once for the module, so the rows follow whoever is signed in when
  // they are built.
  const user = userUtil.getUser();
  // Undefined when there is no user, no list of addresses or no entry with this code. The mall
  // row's "when" is then false, as it also is for an empty address.
  const mall = user?.serviceAddressInfoOutputs?.find(({ code }) => code === 'applicationMall')?.serviceUrl;
  // The "satisfies" at the end checks each row against Entry and still keeps the exact keys, from
  // which Name is made. Declaring the object as a Record<string, Entry> would turn Name into any
  // string. Titles are either plain words or translation keys such as 'platform.change_password'.
  return {
    messages: {
      title: '我的消息',
      route: 'Message',
      icon: Bell,
      hue: 'flow',
      permission: 'myMessageListPermissions',
      badge: badges.myMessageCount,
    },
    approvals: {
      title: '考勤审批',
      route: 'ApprovalList',
      icon: ClipboardCheck,
      hue: 'flow',
      permission: 'KaoQinAudit',
      badge: badges.myAuditCount,
    },
    applications: {
      title: '我的申请',
      route: 'ApplyList',
      icon: FileClock,
      hue: 'flow',
      permission: 'myApplyListPermissions',
    },
    statistics: {
      title: '我的考勤',
      route: 'StatisticalList',
      icon: ChartColumn,
      hue: 'time',
      permission: 'myStatisticalPermissions',
    },
    signIns: {
      title: '外勤签到记录',
      route: 'AttendanceSignList',
      icon: MapPinned,
      hue: 'time',
      permission: 'myWorkOutSignListPermissions',
    },
    returns: {
      title: '我的返岗单',
      route: 'ReturnWorkApplyList',
      icon: CalendarCheck,
      hue: 'time',
      permission: 'myReturnWorkApplyListPermissions',
    },
    returnApprovals: {
      title: '返岗审批',
      route: 'ReturnWorkAuditList',
      icon: UserCheck,
      hue: 'time',
      permission: 'ReturnWorkAudit',
    },
    paySlips: {
      title: 'Velkor工资条',
      route: 'KQSalaryCheck',
      // Care mode opens the list page and the normal look the check page, though the route above
      // stays the same in both.
      onPress: () => openPaySlips(isCare ? 'KQSalaryCheckList' : 'KQSalaryCheck'),
      icon: Wallet,
      hue: 'people',
    },
    contracts: {
      title: 'platform.electronic_labor_contract_btn',
      route: 'ElectronicContract',
      icon: FileSignature,
      hue: 'people',
    },
    profile: {
      title: 'platform.improve_personal_data_title',
      route: 'ImprovementUserInfo',
      icon: UserPen,
      hue: 'people',
    },
    realName: {
      title: 'platform.real_name_authentication_title',
      route: 'RealNameAuthentication',
      icon: BadgeCheck,
      hue: 'people',
    },
    card: { title: '我的名片', route: 'MyBusinessCard', icon: IdCard, hue: 'people' },
    announcements: { title: '企业公告', route: 'AnnouncementList', icon: Megaphone, hue: 'learn' },
    banners: {
      title: '首页封面',
      route: 'EnterpriseBannerManagement',
      icon: Images,
      hue: 'learn',
      permission: 'EnterpriseBannerManagement',
    },
    life: { title: '生活服务', route: 'GoodLifePlatform', icon: Store, hue: 'learn' },
    mall: {
      title: '应用商城',
      route: 'ApplicationMall',
      params: { url: mall, userinfo: user, guid: user?.userGuid },
      icon: LayoutGrid,
      hue: 'learn',
      when: !!mall,
    },
    tutorial: { title: 'platform.velkor_fool_tutorial_btn', route: 'VelkorTutorial', icon: BookOpen, hue: 'learn' },
    scan: { title: 'platform.scan_and_scan_btn', onPress: scan, icon: ScanLine, hue: 'make' },
    printer: {
      title: 'platform.connect_velkor_hardware_btn',
      // The chooser gets the name of the present printer, the same one that the row shows as its
      // detail.
      onPress: () => labelPrinter.choose(printer),
      when: labelPrinter.available(),
      permission: 'HealthMonitoringHome',
      icon: Printer,
      hue: 'make',
      detail: printer,
    },
    update: {
      title: 'platform.check_app_update',
      onPress: checkUpdate,
      icon: RefreshCw,
      hue: 'make',
      detail: `v${installedVersion()}`,
    },
    careMode: {
      title: '关怀模式',
      route: 'EldersModeSetting',
      icon: HeartHandshake,
      hue: 'site',
      detail: isCare ? '已开启' : '字大、图标大',
    },
    policy: {
      title: 'platform.user_agreements_and_privacy_policies',
      onPress: showPolicy,
      icon: ShieldCheck,
      hue: 'site',
    },
    phone: {
      title: '本机验证',
      onPress: verifyPhone,
      icon: Smartphone,
      hue: 'site',
      detail: bound === undefined ? undefined : bound ? '已是主设备' : '还不是主设备',
    },
    password: { title: 'platform.change_password', route: 'ChangePwd', icon: KeyRound, hue: 'site' },
    settings: { title: 'platform.account_setting_title', route: 'AccountSettings', icon: Settings, hue: 'site' },
  } satisfies Record<string, Entry>;
};

/**
 * A name in the arrangements that has no entry is therefore a compile error and not an empty row.
 */
type Name = keyof ReturnType<typeof entriesOf>;
/**
 * A group without a title has undefined in first place, as both care groups do.
 */
type Group = [title: string | undefined, names: Name[]];

/** The everyday arrangement, and the short one with large words. */
const arrangements: Record<'normal' | 'care', Group[]> = {
  normal: [
    [undefined, ['messages', 'approvals', 'applications']],
    ['考勤', ['statistics', 'signIns', 'returns', 'returnApprovals']],
    ['薪酬与档案', ['paySlips', 'contracts', 'profile', 'realName', 'card']],
    ['企业', ['announcements', 'banners', 'life', 'mall', 'tutorial']],
    ['设置', ['careMode', 'printer', 'update', 'policy', 'phone', 'password', 'settings']],
  ],
  care: [
    [undefined, ['profile', 'realName', 'scan', 'contracts', 'tutorial', 'paySlips']],
    [undefined, ['printer', 'update', 'careMode', 'settings']],
  ],
};

/** The rows of the personal centre, group by group. */
export function arranged(look: 'normal' | 'care', known: Known) {
  // The look also decides isCare, which changes the pay slip page and the detail of the care mode
  // row. The wider type makes a lookup by name give a plain Entry.
  const entries: Record<Name, Entry> = entriesOf(known, look === 'care');
  // Groups and rows keep the order of the arrangement. An entry that the look doesn't list, such
  // as scan in the normal one, is built but left out.
  return arrangements[look].map(([title, names]) => ({ title, entries: names.map((name) => entries[name]) }));
}

/**
 * The report runs one step after another: the unlock, then the device id, then the request. A
 * failure at one step skips the later ones and is swallowed without a message.
 */
function openPaySlips(route: string) {
  // The server hears by which phone somebody reads them. Whoever leaves the check can press again.
  void whenUnlocked()
    .then(DeviceIdService.getDeviceId)
    .then((mac) => DispatchApi.IsExistMac({ mac }))
    .catch(() => {});
  // Runs at once, without waiting for the chain above, so neither a slow request nor a failed one
  // holds the page back.
  openByName(route);
}

async function showPolicy() {
  // The policy texts are loaded on the first press and not together with this module. If loading
  // fails, the dialog below isn't reached.
  const { POLICY_CN, POLICY_EN } = await pressed(() => import('@/config/policies'));
  // The translation works as a switch here and is not shown: a language whose entry reads
  // 'POLICY_CN' gets the Chinese text, and whatever else stands there leads to the English one.
  const text = translate('platform.privacy_agreement') === 'POLICY_CN' ? POLICY_CN : POLICY_EN;
  const yes = translate('platform.confirm');
  await tell(translate('platform.user_agreements_and_privacy_policies'), { fact: text, yes });
}
