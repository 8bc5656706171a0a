/*
 * Shows the chosen entries in a card that can be reordered, and below it the permitted features
 * that are not chosen yet. Both parts derive from `selectedItems`, so an entry moves from one to
 * the other as it is added or removed. Changes stay in this state until `finish` stores the names,
 * answers with the entries and announces the change.
 */
import { useState } from 'react';
import { BaseApiService } from '@/api/BaseApiService';
import { Bones, FailedView } from '@/components/EmptyView';
import { keptOnPhone } from '@/components/keptOnPhone';
import { Page } from '@/components/Page';
import { Reorder, useReorder } from '@/components/Reorder';
import { useLoad } from '@/components/useLoad';
import { mayDropChanges, useUnsavedChanges } from '@/components/useUnsavedChanges';
import { emit } from '@/events/bus';
import { HOME_MENU_CHANGED, homeSelectedFuncMenu } from '@/menus/homeMenu';
import { MenuCard, MenuTile } from '@/menus/MenuTile';
import { filterMenu } from '@/menus/model';
import { useAnswer } from '@/navigation/answers';
import { useHeader, useScreen } from '@/navigation/useScreen';
import type { MenuEntry } from '@/session/menuTypes';
import { translate } from '@/translations';
import { WORK_SPACE_FUNC_MENU } from './tables';

/** Chooses and orders the entries of the home screens. Nothing is kept until the user ends the editing. */
export default function SortAndFixedPage() {
  const { params, back } = useScreen<'SortAndFixedPage'>();
  const answer = useAnswer<'SortAndFixedPage'>();
  // Held in state so that the array stays the same one through all renders. With the bare `?? []`,
  // a missing parameter would give a new array each time and look like a change.
  const [before] = useState(params.selectedItems ?? []);
  const [selectedItems, setSelectedItems] = useState(before);
  const [isEditState, setEditState] = useState(!!params.isEditing);
  // The permissions are asked for here and not taken from the session store; the chosen entries
  // show without them.
  const permissions = useLoad(() => BaseApiService.GetOperatorMobileRoles());
  const finish = () => {
    setEditState(false);
    const saving = homeSelectedFuncMenu.save(selectedItems.map(({ name = '' }) => name));
    // The event waits for the saving, because a listener that reads the store earlier could still
    // find the old list.
    void keptOnPhone(saving).then(() => emit(HOME_MENU_CHANGED));
    // The answer carries the list itself and need not wait for the phone's storage.
    answer(selectedItems);
  };
  // Compares the arrays, not their contents: removing an entry and adding it again yields a new
  // array and counts as a change.
  useUnsavedChanges(selectedItems !== before, mayDropChanges);
  useHeader({
    left: { label: translate('platform.cancel'), onPress: back },
    right: isEditState
      ? { label: translate('food.complete_button'), onPress: finish }
      : { label: translate('platform.management'), onPress: () => setEditState(true) },
  });
  // Goes by name, since the entry in hand need not be the same object as the chosen one.
  const remove = (entry: MenuEntry) => setSelectedItems((chosen) => chosen.filter(({ name }) => name !== entry.name));
  const add = (entry: MenuEntry) => setSelectedItems((chosen) => [...chosen, entry]);
  // With entries chosen and no editing this is `false`, so the card has no note.
  const hint = selectedItems.length
    ? isEditState && '按住拖动，调整顺序'
    : isEditState
      ? '点下面的功能，放到首页'
      : '点“管理”，把常用的放到首页';
  // Repeats the keys that `finish` stores, with an empty string for an entry without a name.
  const chosenNames = selectedItems.map(({ name = '' }) => name);
  // The third argument of `filterMenu` asks for the stricter rule of the homes. A family whose
  // entries are all chosen or not permitted disappears, title included.
  const offered = WORK_SPACE_FUNC_MENU.map((family) => ({
    ...family,
    items: family.items.filter(
      (entry) => filterMenu(permissions.data, entry, true) && !chosenNames.includes(entry.name ?? ''),
    ),
  })).filter(({ items }) => items.length);

  // Starting to drag turns the editing on, so a new order can be finished without pressing the
  // management button first.
  return (
    <Page>
      <Reorder
        rows={selectedItems}
        rowKey={({ name = '' }) => name}
        onStart={() => setEditState(true)}
        onReorder={setSelectedItems}
      >
        <MenuCard title={translate('platform.my_all_application')} note={hint}>
          {selectedItems.map((entry) => (
            <ChosenTile key={entry.name} entry={entry} onRemove={isEditState ? () => remove(entry) : undefined} />
          ))}
        </MenuCard>
      </Reorder>
      <h2 className="type-17 px-1 pt-3 font-semibold">全部应用</h2>
      {permissions.failed && <FailedView error={permissions.failed} onRetry={permissions.reload} />}
      {permissions.loading && !permissions.data && <Bones count={3} />}
      {offered.map(({ moduleName, title, items }) => (
        <MenuCard key={moduleName} title={translate(title)}>
          {items.map((entry) => (
            <MenuTile
              key={entry.name}
              entry={entry}
              {...(isEditState && { mark: 'add' as const, onClick: () => add(entry) })}
            />
          ))}
        </MenuCard>
      ))}
    </Page>
  );
}

/**
 * A component of its own because each tile needs its own `useReorder` hook. Without `onRemove`,
 * outside the editing, the tile gets neither the mark nor a press handler from here. Selecting
 * text and the callout of a long press are switched off, as they would get in the way of holding
 * and dragging.
 */
const ChosenTile = ({ entry, onRemove }: { entry: MenuEntry; onRemove?: () => void }) => {
  // Has to be the same key that `rowKey` gives to `Reorder`, or the tile could not be matched with
  // its row.
  const { element, grip, isDragging } = useReorder(entry.name ?? '');
  return (
    <MenuTile
      entry={entry}
      {...element}
      {...grip}
      {...(onRemove && { mark: 'remove' as const, onClick: onRemove })}
      className={`select-none [-webkit-touch-callout:none] ${isDragging ? 'z-10 bg-card shadow-card' : ''}`}
    />
  );
};
