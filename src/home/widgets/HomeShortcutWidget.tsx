/*
 * Turns the saved names of features into menu tiles, limited to what the person may use, and ends
 * them with a tile for editing. Names, routes and menu tables are awaited in turn. Until the
 * entries are there, the remembered names tell how many grey tiles to draw.
 */
import { ChevronRight, Plus } from 'lucide-react';
import { useEffect, useState } from 'react';
import { Card } from '@/components/Card';
import { useOnePress } from '@/components/useOnePress';
import { useEvent } from '@/events/bus';
import { HOME_MENU_CHANGED, homeSelectedFuncMenu } from '@/menus/homeMenu';
import { MenuGrid, MenuTile, TileButton } from '@/menus/MenuTile';
import { filterMenu } from '@/menus/model';
import { useAsk } from '@/navigation/answers';
import { whenRoutesReady } from '@/navigation/NavigationService';
import { useAuth } from '@/session/AuthContext';
import type { MenuEntry } from '@/session/menuTypes';
import { translate } from '@/translations';
import { HOME_PULLED, remember, remembered } from '../kept';

/** The features that the person has put on the home, and the way to change them. */
export const HomeShortcutWidget = () => {
  const permissions = useAuth((auth) => auth.userFeatures);
  const isComing = useAuth((auth) => auth.rights === 'coming');
  const [entries, setEntries] = useState<MenuEntry[]>();

  // Returns the entries instead of setting them, since both `refreshData` and the edit button need
  // them.
  const load = async () => {
    const names = await homeSelectedFuncMenu.load();
    // Nothing is offered before it is known which screens there are; the tables' many files would delay the first frame.
    await whenRoutesReady;
    const { RESULTMENU } = await import('@/workspace/tables');
    // An empty list of permissions lets everything through; otherwise `filterMenu` decides for
    // each entry.
    const isPermitted = (entry: MenuEntry) => !permissions.length || filterMenu(permissions, entry, true);
    // Keeps the names as saved, before unknown or forbidden ones drop out. With 5 names there are
    // 5 grey tiles, even if 4 entries remain in the end.
    remember(homeSelectedFuncMenu, names);
    return (names ?? []).flatMap((name) => RESULTMENU[name] ?? []).filter(isPermitted);
  };
  const refreshData = async () => setEntries(await load());
  // A change of the menu or a pull on the home loads everything anew; the old tiles stay until the
  // new ones are set.
  useEvent([HOME_MENU_CHANGED, HOME_PULLED], () => void refreshData());
  // While the rights are still coming nothing is loaded, as the filter would work with permissions
  // that aren't final. The effect runs again when they arrive.
  useEffect(() => {
    if (!isComing) void refreshData();
  }, [permissions, isComing]);

  // The answer of the editing page goes straight into `entries`, so the tiles change without
  // another load.
  const askEntries = useAsk('SortAndFixedPage', setEntries);
  // What was chosen before is never missing there, however late it comes.
  const { press: edit } = useOnePress(async () =>
    askEntries({ selectedItems: entries ?? (await load()), isEditing: true }),
  );
  // Until the features are known, as many grey tiles as there will be keep their place.
  const coming = entries ? 0 : (remembered(homeSelectedFuncMenu)?.length ?? 0);
  const sign = (
    <span className="grid box-44 place-items-center rounded-m border border-dashed border-mute text-soft">
      <Plus className="box-24" />
    </span>
  );
  // An invitation to add features replaces the grid when there are no entries and no grey tiles to
  // draw. That includes the time before the first load if no names are remembered.
  if (!entries?.length && !coming)
    return (
      <Card title="快捷工作台">
        <button
          type="button"
          onClick={edit}
          className="flex w-full flex-wrap items-center gap-3 rounded-m bg-page p-3 text-left active:opacity-60"
        >
          {sign}
          <span className="flex-1 basis-[8em]">
            <strong className="type-15 block font-semibold">{translate('platform.add')}</strong>
            <span className="type-13 block text-soft">把常用的功能放在这里，一按就到</span>
          </span>
          <ChevronRight className="box-20 text-mute" />
        </button>
      </Card>
    );
  return (
    <Card
      title="快捷工作台"
      more={{ label: '编辑工作台', onPress: edit }}
      className="px-2 pt-4 pb-2 [&>div:first-child]:px-2"
    >
      <MenuGrid>
        {entries?.map((entry) => (
          <MenuTile key={entry.name} entry={entry} />
        ))}
        {Array.from({ length: coming }, (_, index) => (
          <TileButton key={index} disabled label=" " sign={<span className="bone box-44 block rounded-m" />} />
        ))}
        <TileButton onClick={edit} label={translate('platform.add')} sign={sign} />
      </MenuGrid>
    </Card>
  );
};
