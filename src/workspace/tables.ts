import { filterMenu } from '@/menus/model';
import { gdglMenu } from '@/modules/afterSalesMaintenance/menu';
import { daMenu } from '@/modules/archives/menu';
import { kqMenu } from '@/modules/attendance/menu';
import { llMenu } from '@/modules/contactList/menu';
import { crmMenu } from '@/modules/crm/menu';
import { fybxMenu } from '@/modules/erp/menu';
import { cyMenu } from '@/modules/food/menu';
import { fyMenu } from '@/modules/health/menu';
import { sbMenu, wbMenu } from '@/modules/maintenance/menu';
import { qgMenu } from '@/modules/management/menu';
import { bxMenu } from '@/modules/privateDining/menu';
import { pmMenu } from '@/modules/projectManagement/menu';
import { pgMenu, rwMenu } from '@/modules/taskDispatch/menu';
import { smMenu } from '@/modules/trade/menu';
import { fkMenu } from '@/modules/visitor/menu';
import { MENU_TYPE, type MenuEntry, type MenuType, type TypeMenuMap } from '@/session/menuTypes';
import { translate } from '@/translations';
import type { Permission } from '@/utils/people';
import { sjzlMenu, wwMenu } from '@/web/menu';

/** A family of features with its section title. */
interface MenuFamily {
  /** The family's short name, one of `MENU_TYPE`. */
  moduleName: MenuType;
  /** A translation key. */
  title: string;
  items: MenuEntry[];
}

const family = (type: keyof typeof MENU_TYPE, name: string, items: MenuEntry[]): MenuFamily => ({
  moduleName: MENU_TYPE[type],
  title: `platform.func_${name}_title`,
  items,
});

/** All features by family, in the order of the workspace and of the home-menu sorter. */
export const WORK_SPACE_FUNC_MENU: MenuFamily[] = [
  family('Kq', 'attendance', kqMenu),
  family('Crm', 'crm', crmMenu),
  family('Fybx', 'expense_reimbursement', fybxMenu),
  family('Gdgl', 'work_order', gdglMenu),
  family('Da', 'archives_management', daMenu),
  family('Cy', 'food', cyMenu),
  family('Pm', 'project_management', pmMenu),
  family('Qg', 'management', qgMenu),
  family('Bx', 'room', bxMenu),
  family('Pg', 'dispatch', pgMenu),
  family('Rw', 'task_dispatch', rwMenu),
  family('Sm', 'trade', smMenu),
  family('Fk', 'visitor', fkMenu),
  family('Wb', 'maintenance', wbMenu),
  family('Sb', 'equipment', sbMenu),
  family('Ll', 'contact', llMenu),
  family('Ww', 'outsourcing_account', wwMenu),
  family('Sjzl', 'data_assistant', sjzlMenu),
  family('Fy', 'health', fyMenu),
];

/** Every entry by its name. */
export const RESULTMENU: Record<string, MenuEntry> = Object.fromEntries(
  WORK_SPACE_FUNC_MENU.flatMap(({ items }) => items.map((entry) => [entry.name ?? '', entry])),
);

/** What the user may open, by family; with a `query` only the entries whose label contains it. */
export function menuSections(permissions: readonly Permission[], query = ''): MenuFamily[] {
  const wanted = query.trim();
  return WORK_SPACE_FUNC_MENU.map((family) => ({
    ...family,
    items: family.items.filter((entry) => filterMenu(permissions, entry) && translate(entry.text).includes(wanted)),
  })).filter(({ items }) => items.length);
}

/** The families that the homes never ask for. */
const notAtHome: MenuType[] = [MENU_TYPE.Fybx, MENU_TYPE.Gdgl, MENU_TYPE.Ll];

/** The user's entries by family, as the homes ask for them; a family without any has no key. */
export function permittedMenus(permissions: Permission[]): TypeMenuMap {
  return new Map(
    WORK_SPACE_FUNC_MENU.filter(({ moduleName }) => !notAtHome.includes(moduleName))
      .map(
        ({ moduleName, items }) => [moduleName, items.filter((entry) => filterMenu(permissions, entry, true))] as const,
      )
      .filter(([, entries]) => entries.length),
  );
}
