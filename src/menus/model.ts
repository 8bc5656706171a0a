import type { LucideIcon } from 'lucide-react';
import type { Permission } from '@/api/people';
import type { Family } from '@/components/Tile';
import { lacksRoute, openByName, whenRoutesReady } from '@/navigation/NavigationService';
import type { BadgeField, BadgeObject } from '@/session/badgeService';

/** One feature that a user can open from the workspace, the homes and the menu search. */
export interface MenuEntry {
  /** One icon serves both icon themes; `MenuTile` draws it in two ways. */
  icon: LucideIcon;
  hue: Family;
  /** A translation key or a literal label. */
  text: string;
  /** The permission that opens it, and its key wherever it is looked up or stored; no two entries share one. */
  name?: string;
  /** The permission to test instead of `name`. */
  permissionName?: string;
  /** True: the workspace and the search show it to every user. */
  defaultDisplay?: boolean;
  /** True: never shows a count. */
  hideBadge?: boolean;
  /** The screen that `onPress` opens. */
  route?: string;
  onPress: () => void;
}

/** Several entries behind one tile. */
export interface MenuFolder {
  name: string;
  text: string;
  items: MenuEntry[];
}

type Row = Omit<MenuEntry, 'hue' | 'route' | 'onPress'> & {
  /** The screen, when it isn't called like the entry; null for what lies outside this application. */
  route?: string | null;
  params?: object;
  /** For an entry that does more than open its screen. */
  onPress?: () => void;
};

/** A feature's menu table. A row opens the screen of its own name unless it says otherwise. */
export const menu = (hue: Family, rows: Row[]): MenuEntry[] =>
  rows.map(({ params, route: given, ...row }) => {
    const route = given === null ? undefined : (given ?? row.name);
    return { hue, route, onPress: () => void openEntry(route, params), ...row };
  });

/** Opens a feature's screen. A home can be pressed before the screens behind it have been registered. */
export const openEntry = (route = '', params?: object) => whenRoutesReady.then(() => openByName(route, params));

/** The menu families, with the short names that the workspace's rail shows. */
export const MENU_TYPE = {
  Kq: '考勤',
  Crm: '客户',
  Fybx: '报销',
  Gdgl: '工单',
  Da: '档案',
  Cy: '餐饮',
  Pm: '项目',
  Qg: '企管',
  Bx: '包厢',
  Pg: '派工',
  Rw: '报工',
  Sm: '商超',
  Fk: '访客',
  Wb: '维保',
  Sb: '设备',
  Ll: '联络',
  Ww: '外委',
  Sjzl: '数据',
  Fy: '防疫',
} as const;
export type MenuType = (typeof MENU_TYPE)[keyof typeof MENU_TYPE];
/** The permitted entries of each family that has any: `typeMenuMap.get(MENU_TYPE.Kq)`. */
export type TypeMenuMap = ReadonlyMap<MenuType, MenuEntry[]>;

/**
 * Whether the user may open an entry. The home screens ask strictly: a named entry needs its permission. The workspace
 * and the search also show every entry that is displayed by default. Nobody is offered a screen that this build lacks.
 */
export function filterMenu(permissions: readonly Permission[] | undefined, entry: MenuEntry, strict = false) {
  if (entry.route && lacksRoute(entry.route)) return false;
  if (entry.defaultDisplay && (!strict || !entry.name)) return true;
  if (!entry.name) return false;
  const wanted = entry.permissionName ?? entry.name;
  return !!permissions?.some((permission) => permission.name === wanted);
}

/** Which count an entry shows, by the entry's name. */
export const menuToBadgeMap: ReadonlyMap<string, BadgeField> = new Map([
  ['KaoQinAudit', 'myAuditCount'],
  ['GuaranteeList', 'myGuaranteeCount'],
  ['PGReportingWorkAuditList1', 'cxAuditCount'],
  ['PGReportingWorkAuditList2', 'glAuditCount'],
  ['PGReportingWorkAuditList0', 'pgAllAuditCount'],
  ['PGReportingWorkAdd', 'bgCount'],
  ['PGReportingWorkMergeAuditList', 'newAllAuditCount'],
  ['RWReportingWorkAuditList', 'rwAllAuditCount'],
]);

/** The count that an entry shows; a folder's is the sum of its members'. */
export function getMenuBadgeCount(entry: MenuEntry | MenuFolder, badgeObj: BadgeObject): number {
  if ('items' in entry) return entry.items.reduce((sum, item) => sum + getMenuBadgeCount(item, badgeObj), 0);
  const field = entry.hideBadge || !entry.name ? undefined : menuToBadgeMap.get(entry.name);
  return (field && badgeObj[field]) || 0;
}
