import { ChevronRight, type LucideIcon } from 'lucide-react';
import { BadgeView } from '@/components/BadgeView';
import { Tile } from '@/components/Tile';
import { useOnePress } from '@/components/useOnePress';
import type { Family } from '@/config/families';
import { openByName } from '@/navigation/NavigationService';
import { useRoutes } from '@/navigation/useRoutes';
import { useMay } from '@/session/AuthContext';
import { translate } from '@/translations';

/** One row that leads somewhere. */
export interface Entry {
  icon: LucideIcon;
  hue: Family;
  /** A translation key or a literal text. */
  title: string;
  /** The screen it opens; a row whose screen isn't part of this build stays away. */
  route?: string;
  params?: object;
  /** In place of opening the screen. */
  onPress?: () => unknown;
  /** The permission without which it stays away. */
  permission?: string;
  when?: boolean;
  badge?: number;
  /** Grey words at the right. */
  detail?: string;
  danger?: boolean;
}

/** Rows in one white card, with a heading where it has one. Without a row there is no card either. */
export const EntryList = ({ title, entries }: { title?: string; entries: Entry[] }) => {
  const may = useMay();
  const routes = useRoutes();
  const open = entries.filter(
    ({ route, permission, when = true }) => when && (!route || routes?.has(route)) && may(permission),
  );
  if (!open.length) return null;
  return (
    <section className="flex-none rounded-l bg-card py-1 shadow-card">
      {title && <h2 className="type-13 px-3 pt-2 text-soft">{title}</h2>}
      <ul>
        {open.map((entry, index) => (
          <Row key={index} {...entry} isFirst={!index} />
        ))}
      </ul>
    </section>
  );
};

const Row = ({
  icon,
  hue,
  title,
  route,
  params,
  onPress,
  badge,
  detail,
  danger,
  isFirst,
}: Entry & { isFirst: boolean }) => {
  const { press } = useOnePress(onPress ?? (() => openByName(route ?? '', params)));
  return (
    <li>
      <button type="button" onClick={press} className="flex w-full items-center gap-3 pl-3 text-left active:opacity-60">
        <Tile icon={icon} hue={hue} />
        <span
          className={`flex min-h-14 min-w-0 flex-1 items-center gap-2 py-2 pr-3 ${isFirst ? '' : 'border-t border-line'}`}
        >
          <span className="flex min-w-0 flex-1 flex-wrap items-center gap-x-2">
            <span className={`type-15 flex-1 basis-[6em] font-semibold ${danger ? 'text-alert' : ''}`}>
              {translate(title)}
            </span>
            {detail && <span className="type-13 text-mute">{detail}</span>}
          </span>
          <BadgeView badge={badge} />
          <ChevronRight aria-hidden className="box-20 text-mute" />
        </span>
      </button>
    </li>
  );
};
