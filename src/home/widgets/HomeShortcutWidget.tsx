import { Plus } from 'lucide-react';
import { useEffect, useState } from 'react';
import { Card } from '@/components/Card';
import { homeSelectedFuncMenu } from '@/menus/homeMenu';
import { MenuGrid, MenuTile, TileButton } from '@/menus/MenuTile';
import { filterMenu } from '@/menus/model';
import { navigate } from '@/navigation/NavigationService';
import { useAuth } from '@/session/AuthContext';
import type { MenuEntry } from '@/session/menuTypes';
import { translate } from '@/translations';
import { remember, remembered } from '../kept';
import { useRefreshData } from './refresh';

/** The features that the person has put on the home, and the way to change them. */
export const HomeShortcutWidget = () => {
  const permissions = useAuth((auth) => auth.userFeatures);
  const [entries, setEntries] = useState<MenuEntry[]>();

  const refreshData = async () => {
    const [names, { RESULTMENU }] = await Promise.all([homeSelectedFuncMenu.load(), import('@/workspace/tables')]);
    const isPermitted = (entry: MenuEntry) => !permissions.length || filterMenu(permissions, entry, true);
    remember(homeSelectedFuncMenu, names);
    setEntries((shown) => names?.flatMap((name) => RESULTMENU[name] ?? []).filter(isPermitted) ?? shown ?? []);
  };
  useRefreshData(refreshData);
  useEffect(() => {
    if (permissions.length) void refreshData();
  }, [permissions]);

  const edit = () => void navigate('SortAndFixedPage', { selectedItems: entries ?? [], callback: setEntries });
  // Until the features are known, as many grey tiles as there will be keep their place.
  const coming = entries ? 0 : (remembered(homeSelectedFuncMenu)?.length ?? 0);
  return (
    <Card title="快捷工作台" more={{ label: '编辑工作台', onPress: edit }}>
      <MenuGrid>
        {entries?.map((entry) => (
          <MenuTile key={entry.name} entry={entry} />
        ))}
        {Array.from({ length: coming }, (_, index) => (
          <TileButton key={index} disabled label=" " sign={<span className="bone box-44 block rounded-m" />} />
        ))}
        <TileButton
          onClick={edit}
          label={translate('platform.add')}
          sign={
            <span className="box-44 grid place-items-center rounded-m border border-dashed border-mute text-soft">
              <Plus className="box-24" strokeWidth={1.9} />
            </span>
          }
        />
      </MenuGrid>
    </Card>
  );
};
