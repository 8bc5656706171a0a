/*
 * Draws a folder as one tile and, when it is pressed, lays its members over the screen in a
 * centred popup. The popup works as a question: `show` gives a promise that settles with the
 * tapped entry, or with nothing after a tap on the mask. Only then does `open` run the entry's own
 * `onPress`. The badge counts come from the session store, while the members come from the
 * `folder` prop.
 */
import { CenterPopup } from 'antd-mobile';
import { show } from '@/components/overlay/overlay';
import { MenuBadge, MenuGrid, MenuTile, TileButton } from '@/menus/MenuTile';
import { getMenuBadgeCount, type MenuFolder } from '@/menus/model';
import { useAuth } from '@/session/AuthContext';
import type { MenuEntry } from '@/session/menuTypes';
import { translate } from '@/translations';

/** A folder's tile shows its members in small; a press lays them over the screen. */
export const ApplicationFolderMenu = ({ folder }: { folder: MenuFolder }) => {
  // Serves the spoken label only: a count above zero is read out as waiting items, and zero falls
  // back to the number of members.
  const waiting = useAuth((auth) => getMenuBadgeCount(folder, auth.badgeObj));
  const { items } = folder;
  const title = translate(folder.text);
  // Four members still fit a grid of two by two; from the fifth on there are three columns with
  // smaller icons.
  const dense = items.length > 4;
  const open = async () => {
    const chosen = await show<MenuEntry>(({ visible, answer }) => (
      <CenterPopup
        visible={visible}
        onMaskClick={() => answer()}
        maskStyle={{ background: 'color-mix(in srgb, var(--color-ink) 88%, transparent)' }}
        style={{ '--background-color': 'transparent', '--max-width': '340px', '--min-width': '82vw' }}
      >
        <section aria-label={title} className="flex max-h-[80vh] flex-col gap-3 text-center text-on-ink">
          <h2 className="type-22 font-semibold text-white">{title}</h2>
          <p className="type-13">当前可用 {items.length} 项</p>
          <div className="min-h-0 overflow-y-auto rounded-l bg-card px-3 py-4 text-ink">
            <MenuGrid>
              {items.map((entry) => (
                <MenuTile key={entry.name} entry={entry} onClick={() => answer(entry)} />
              ))}
            </MenuGrid>
          </div>
          <p className="type-13">点击空白处关闭</p>
        </section>
      </CenterPopup>
    ));
    // Undefined after a tap on the mask, so nothing opens then.
    chosen?.onPress();
  };
  return (
    <TileButton
      onClick={open}
      label={title}
      aria-label={waiting ? `${title}，${waiting}条待办` : `${title}，共${items.length}项`}
      badge={<MenuBadge of={items} className="absolute -top-1.5 left-[calc(100%-12px)]" />}
      sign={
        <span
          className={`grid box-44 place-content-center place-items-center rounded-m bg-fill shadow-edge ${dense ? 'grid-cols-[repeat(3,auto)] gap-1' : 'grid-cols-[repeat(2,auto)] gap-1.5'}`}
        >
          {items.map(({ name, icon: Icon, hue }) => (
            <Icon
              key={name}
              className={`hue-${hue} ${dense ? 'box-10' : 'box-14'} text-[oklch(.47_.13_var(--hue))]`}
              strokeWidth={2.4}
            />
          ))}
        </span>
      }
    />
  );
};
