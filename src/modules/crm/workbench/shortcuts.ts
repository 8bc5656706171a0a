import { BaseApiService } from '@/api/BaseApiService';
import { keptOnPhone } from '@/components/keptOnPhone';
import { useLoad } from '@/components/useLoad';
import { filterMenu } from '@/menus/model';
import { stored } from '@/platform/store';
import type { MenuEntry } from '@/session/menuTypes';
import type { Permission } from '@/utils/people';
import { crmMenu } from '../menu';

export const MOST = 4;
/** What the person has chosen, in the order in which they chose it. */
const kept = stored<string[]>('crmSalesWorkbenchShortcuts', 'person');

/** The CRM's features that somebody may use; the workbench doesn't lead to itself. */
export const availableShortcuts = (permissions: readonly Permission[], menu: readonly MenuEntry[] = crmMenu) =>
  menu.filter((entry) => entry.name !== 'SalesWorkbench' && filterMenu(permissions, entry, true));

/** Those that show: the chosen ones that are still there, or the first as long as nobody has chosen any. */
export const selectedShortcuts = (available: readonly MenuEntry[], saved?: readonly string[]) =>
  (saved ? saved.flatMap((id) => available.find(({ name }) => name === id) ?? []) : available).slice(0, MOST);

/** The ways that lead straight from the workbench to what somebody uses most. */
export function useCrmShortcuts() {
  const { data, loading, failed, reload, setData } = useLoad(async () => {
    const permissions = await BaseApiService.GetOperatorMobileRoles({ showLoading: false });
    // Read last: the person may choose others while the permissions are on their way.
    const saved = await kept.loadSurely();
    return { available: availableShortcuts(permissions), saved: Array.isArray(saved) ? saved : undefined };
  });
  const available = data?.available ?? [];
  return {
    available,
    selected: selectedShortcuts(available, data?.saved),
    loading,
    failed,
    reload,
    async save(ids: string[]) {
      await keptOnPhone(kept.save(ids));
      setData({ available, saved: ids });
    },
  };
}
export type Shortcuts = ReturnType<typeof useCrmShortcuts>;
