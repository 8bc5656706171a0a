import type { LucideIcon } from 'lucide-react';
import type { BadgeField, BadgeObject } from '@/session/badgeService';

/** The hue families of the look; a feature joins one, it never gets a colour of its own. */
export type Family = 'time' | 'flow' | 'food' | 'site' | 'make' | 'sales' | 'people' | 'learn';

/** One feature that a user can open from the workspace, the homes and the menu search. */
export interface MenuEntry {
  bgColor: string;
  icon: LucideIcon;
  /** The icons of icon themes 1 and 2. */
  newIcon: readonly [LucideIcon, LucideIcon];
  hue: Family;
  /** A translation key or a literal label. */
  text: string;
  /** The permission that opens it, and its key wherever it is looked up; an entry without a name is a fixed one. */
  name?: string;
  /** The permission to test instead of `name`. */
  permissionName?: string;
  /** True: shown to every user of the workspace and the search. */
  defaultDisplay: boolean;
  /** True: never shows a count. */
  hideBadge?: boolean;
  onPress: () => void;
  /** The screen that `onPress` opens; an entry whose screen isn't part of this build is left out of the tables. */
  route?: string;
  /** The group of the home-menu sorter that holds the entry. */
  moduleName?: string;
  menuType?: 'applicationFolder';
  /** The members of a folder. */
  items?: MenuEntry[];
}

export interface Permission {
  name: string;
}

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
export type MenuType = keyof typeof MENU_TYPE;
/** The permitted entries of each family that has any, by the family's short name. */
export type TypeMenuMap = ReadonlyMap<string, MenuEntry[]>;

/**
 * Whether the user may open an entry. The home screens ask strictly: a named entry needs its permission. The workspace
 * and the search also show every entry that is displayed by default.
 */
export function filterMenu(permissions: readonly Permission[] | undefined, entry: MenuEntry, strict = false) {
  if (entry.defaultDisplay && (!strict || !entry.name)) return true;
  if (!entry.name) return false;
  const wanted = entry.permissionName ?? entry.name;
  return !!permissions?.some((permission) => permission.name === wanted);
}

/** The count that an entry shows: its own, or the sum of a folder's members. */
export function getMenuBadgeCount(
  entry: MenuEntry,
  badgeObj: BadgeObject,
  menuToBadgeMap: ReadonlyMap<string, BadgeField>,
): number {
  if (entry.items) return entry.items.reduce((sum, item) => sum + getMenuBadgeCount(item, badgeObj, menuToBadgeMap), 0);
  const field = entry.hideBadge || !entry.name ? undefined : menuToBadgeMap.get(entry.name);
  return (field && badgeObj[field]) || 0;
}
