import type { LucideIcon } from 'lucide-react';
import type { Family } from '@/config/families';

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

/** The menu families, with the short names that the workspace's rail shows. */
export const MENU_TYPE = {
  Kq: '考勤',
  Crm: '客户',
  Fybx: '报销',
  Gdgl: '售后',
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
