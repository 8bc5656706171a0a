/*
 * Lays out the permitted features as cards, one per family, and adds a rail of families when there
 * are many. `menuSections` filters the features, `foldAttendance` gathers some of the attendance
 * entries into folders, and the result feeds both the cards and the rail. `useRail` holds the
 * family that is marked: the rail calls `select` on a press, and the list calls `follow` as it
 * scrolls. Placeholders, a retry or an empty notice appear according to the state of the routes
 * and the rights.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { EmptyView, FailedView } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import { foldAttendance } from '@/menus/folders';
import { MenuBadge, MenuBones, MenuCard, MenuTile } from '@/menus/MenuTile';
import type { MenuFolder } from '@/menus/model';
import { useRoutes } from '@/navigation/useRoutes';
import { useOnFocus } from '@/navigation/useScreen';
import { loadPermissionsFromServer, mendRights, useAuth } from '@/session/AuthContext';
import { MENU_TYPE, type MenuEntry, type MenuType } from '@/session/menuTypes';
import { translate } from '@/translations';
import { ApplicationFolderMenu } from './ApplicationFolderMenu';
import { menuSections } from './tables';
import { WorkSpaceHead } from './WorkSpaceHead';

/**
 * Like a family of `menuSections`, except that folders may stand among the entries.
 */
interface Section {
  moduleName: MenuType;
  title: string;
  items: (MenuEntry | MenuFolder)[];
}

/** Up to this many tiles one reads the list faster than the rail. */
const FEW = 16;

/** Everything that the user may open, by family; when there is much, a rail of the families leads through it. */
export default function WorkSpace2() {
  const userFeatures = useAuth((auth) => auth.userFeatures);
  const attemptRefreshBadge = useAuth((auth) => auth.attemptRefreshBadge);
  const rights = useAuth((auth) => auth.rights);
  // Runs on each return to the workspace, as counts and rights may have changed or failed to load
  // meanwhile.
  useOnFocus(() => {
    void attemptRefreshBadge();
    void mendRights();
  });
  // Until it is known which screens there are, nothing is offered.
  const routes = useRoutes();
  // `routes` is not read inside, but `filterMenu` leaves out entries whose screen isn't
  // registered. Without this dependency the list would stay as it was filtered before the screens
  // were known.
  const sections = useMemo<Section[]>(
    () =>
      menuSections(userFeatures).map((section) =>
        section.moduleName === MENU_TYPE.Kq ? { ...section, items: foldAttendance(section.items) } : section,
      ),
    [userFeatures, routes],
  );
  // A folder counts as one tile. Two families with 9 and 8 tiles make 17 and get the rail; with 8
  // and 8 they don't, nor does a single family of 30.
  const few = sections.length < 2 || sections.reduce((sum, { items }) => sum + items.length, 0) <= FEW;
  const list = useRef<HTMLElement>(null);
  const { selectedType, select, follow } = useRail(sections, list);
  return (
    <>
      <WorkSpaceHead />
      <div className="wide flex min-h-0 flex-1">
        {routes && !few && <Rail sections={sections} selectedType={selectedType} onSelect={select} />}
        <main
          ref={list}
          onScroll={follow}
          className={`relative flex min-w-0 flex-1 flex-col gap-2 overflow-y-auto overscroll-contain py-3 ${few ? 'sides-3' : 'pr-[calc(12px+env(safe-area-inset-right))]'}`}
        >
          {(!routes || rights === 'coming') && <MenuBones />}
          {(routes ? sections : []).map(({ moduleName, title, items }) => (
            <MenuCard key={moduleName} title={translate(title)}>
              {items.map((entry) =>
                'items' in entry ? (
                  <ApplicationFolderMenu key={entry.name} folder={entry} />
                ) : (
                  <MenuTile key={entry.name} entry={entry} />
                ),
              )}
            </MenuCard>
          ))}
          {rights === 'failed' && <FailedView text="您的功能没有加载出来" onRetry={mendRights} />}
          {routes && rights === 'known' && !sections.length && (
            <EmptyView title="还没有可用的功能" text="管理员为您开通后，会显示在这里">
              <NorBtn look="plain" text="重新加载" onPress={() => loadPermissionsFromServer().catch(() => {})} />
            </EmptyView>
          )}
        </main>
      </div>
    </>
  );
}

/** Keeps the rail and the list in step: a press moves the list, scrolling moves the mark. */
function useRail(sections: Section[], list: React.RefObject<HTMLElement | null>) {
  // Undefined until the first press or scroll; the hook then returns the first family in its
  // place.
  const [selectedType, setSelectedType] = useState<MenuType>();
  // A ref, because it only passes a note from `select` to `follow` and must not cause a render.
  const pressed = useRef(false);
  const select = (type: MenuType) => {
    setSelectedType(type);
    // Set before the list moves, so that `follow` finds it when the scroll event arrives.
    pressed.current = true;
    list.current?.children[sections.findIndex(({ moduleName }) => moduleName === type)]?.scrollIntoView();
  };
  const follow = () => {
    // The scrolling that a press causes ends with the pressed family, even where the list can't go that far.
    if (pressed.current) {
      // One scroll event uses up the flag, and the next one moves the mark again.
      pressed.current = false;
      return;
    }
    const top = list.current?.scrollTop ?? 0;
    // Finds the first card whose middle is still below the upper edge. With `top` at 100, a card
    // from 0 to 180 has its middle at 90 and is passed over for the next. `offsetTop` counts from
    // the list because the list is positioned (`relative`).
    const place = [...(list.current?.children ?? [])].findIndex(
      (child) => (child as HTMLElement).offsetTop + (child as HTMLElement).offsetHeight / 2 > top,
    );
    // When no card qualifies, the index is -1 and the type becomes undefined, which marks the
    // first family again.
    setSelectedType(sections[place]?.moduleName);
  };
  return { selectedType: selectedType ?? sections[0]?.moduleName, select, follow };
}

/**
 * `selectedType` is optional because there is none while `sections` is empty.
 */
interface RailProps {
  sections: Section[];
  selectedType?: MenuType;
  onSelect: (type: MenuType) => void;
}

const Rail = ({ sections, selectedType, onSelect }: RailProps) => {
  // Only the selected button receives this ref, so it follows the mark from one button to the
  // next.
  const here = useRef<HTMLButtonElement>(null);
  // Keeps the marked button in sight when scrolling the list moves the mark. `nearest` leaves the
  // rail alone if the button is already visible. React has attached the ref to the new button
  // before the effect runs.
  useEffect(() => void here.current?.scrollIntoView({ block: 'nearest' }), [selectedType]);
  return (
    <nav className="flex-none overflow-y-auto overscroll-contain py-3 pl-[env(safe-area-inset-left)]">
      {sections.map(({ moduleName, items }) => {
        const selected = moduleName === selectedType;
        return (
          <button
            key={moduleName}
            ref={selected ? here : undefined}
            type="button"
            aria-current={selected ? 'true' : undefined}
            onClick={() => onSelect(moduleName)}
            className={`type-15 relative flex min-h-12 w-full items-center pr-[calc(8px+6px*var(--font-scale))] pl-[calc(20px-6px*var(--font-scale))] ${selected ? 'font-semibold text-ink' : 'text-soft'}`}
          >
            {selected && <span className="absolute top-3 bottom-3 left-0 w-[3px] rounded-r-s bg-action" />}
            {moduleName}
            <MenuBadge of={items} className="absolute top-0.5 right-0" />
          </button>
        );
      })}
    </nav>
  );
};
