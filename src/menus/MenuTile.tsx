import { type LucideIcon, Minus, Plus } from 'lucide-react';
import type { ComponentProps, ReactNode } from 'react';
import { BadgeView } from '@/components/BadgeView';
import { Tile } from '@/components/Tile';
import { useAuth } from '@/session/AuthContext';
import type { MenuEntry } from '@/session/menuTypes';
import { translate } from '@/translations';
import { getMenuBadgeCount, type MenuFolder } from './model';

interface TileButtonProps extends ComponentProps<'button'> {
  /** The sign above the words, 44 wide. */
  sign: ReactNode;
  label: string;
  badge?: ReactNode;
}

/** A sign over its name, with a badge at the sign's corner. */
export const TileButton = ({ sign, label, badge, className = '', ...button }: TileButtonProps) => (
  <button
    {...button}
    type="button"
    className={`flex min-w-0 flex-col items-center gap-1.5 rounded-m px-0.5 py-2 active:opacity-60 ${className}`}
  >
    <span className="relative">
      {sign}
      {badge}
    </span>
    <span className="type-13 line-clamp-2 max-w-full text-center leading-tight text-balance break-words">{label}</span>
  </button>
);

const marks: Record<'add' | 'remove', [LucideIcon, string]> = {
  add: [Plus, 'bg-good'],
  remove: [Minus, 'bg-soft'],
};

interface MenuTileProps extends ComponentProps<'button'> {
  entry: MenuEntry;
  /** What a press does to the tile while its list is edited. */
  mark?: 'add' | 'remove';
}

/** A feature as a tinted icon with its count and its name; a press opens it unless `onClick` says otherwise. */
export const MenuTile = ({ entry, mark, ...button }: MenuTileProps) => {
  const solid = useAuth((auth) => auth.iconThemStyle === 2);
  const [Mark, colour] = marks[mark ?? 'add'];
  return (
    <TileButton
      onClick={entry.onPress}
      {...button}
      label={translate(entry.text)}
      sign={<Tile icon={entry.icon} hue={entry.hue} size={44} solid={solid} />}
      badge={
        mark ? (
          <span
            className={`absolute -top-1.5 -right-1.5 grid box-20 place-items-center rounded-full text-white ${colour}`}
          >
            <Mark className="box-16" strokeWidth={2.4} />
          </span>
        ) : (
          <MenuBadge of={[entry]} className="absolute -top-1.5 left-[calc(100%-12px)]" />
        )
      }
    />
  );
};

/** What waits behind these entries, all together. It redraws only when that changes. */
export const MenuBadge = ({ of, className }: { of: (MenuEntry | MenuFolder)[]; className?: string }) => {
  const badge = useAuth((auth) => of.reduce((sum, entry) => sum + getMenuBadgeCount(entry, auth.badgeObj), 0));
  return <BadgeView badge={badge} className={className} />;
};

/** Tiles in columns of equal width: four or five on a phone, fewer when the words are large. */
export const MenuGrid = ({ children }: { children: ReactNode }) => (
  <div className="grid grid-cols-[repeat(auto-fill,minmax(calc(70px*var(--font-scale)),1fr))]">{children}</div>
);

/** A family of features: a white card of tiles under its title, with a grey note beside it. */
export const MenuCard = ({ title, note, children }: { title: string; note?: ReactNode; children: ReactNode }) => (
  <section aria-label={title} className="flex-none scroll-mt-3 rounded-l bg-card px-1 pt-3 pb-1 shadow-card">
    <div className="flex flex-wrap items-baseline gap-x-2 px-3 pb-1">
      <h2 className="type-15 font-semibold text-soft">{title}</h2>
      {note && <span className="type-13 text-mute">{note}</span>}
    </div>
    <MenuGrid>{children}</MenuGrid>
  </section>
);

/** Cards of tiles that are on their way. */
export const MenuBones = () =>
  [9, 4].map((count) => (
    <div
      key={count}
      role="status"
      aria-label={translate('platform.loading')}
      className="flex-none rounded-l bg-card px-1 pt-3 pb-1 shadow-card"
    >
      <span className="bone mx-3 mb-2 block h-4 w-1/5 rounded-s" />
      <MenuGrid>
        {Array.from({ length: count }, (_, index) => (
          <span key={index} className="flex flex-col items-center gap-2 py-2">
            <span className="bone box-44 rounded-m" />
            <span className="bone h-3 w-10 rounded-s" />
          </span>
        ))}
      </MenuGrid>
    </div>
  ));
