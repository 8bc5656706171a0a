import { filterMenu, type MenuEntry, type Permission, type TypeMenuMap } from './model';

export const kqMenu: MenuEntry[] = [];

/** The user's entries by family, as the homes ask for them; a family without any has no key. */
export function permittedMenus(permissions: Permission[]): TypeMenuMap {
  const tables: [string, MenuEntry[]][] = [['Kq', kqMenu]];
  return new Map(
    tables
      .map(([type, table]) => [type, table.filter((entry) => filterMenu(permissions, entry, true))] as const)
      .filter(([, entries]) => entries.length),
  );
}
