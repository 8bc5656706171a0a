import type { Family } from '@/config/families';
import { lacksRoute, openByName, whenRoutesReady } from '@/navigation/NavigationService';
import type { BadgeField, BadgeObject } from '@/session/badgeService';
import type { MenuEntry } from '@/session/menuTypes';
import type { Permission } from '@/utils/people';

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
const menuToBadgeMap: ReadonlyMap<string, BadgeField> = new Map([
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
