/*
 * Shows the kinds of application that the user may begin, grouped into cards with a count on top.
 * `applicationGroups` does the choosing: it looks up the names of each group in the attendance
 * menu and sifts them by permission and by route. The screen then draws what is left, and a press
 * on a card runs the menu entry's own `onPress`. Without a single entry an empty view takes the
 * place of the groups.
 */
import { ChevronRight } from 'lucide-react';
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { Page } from '@/components/Page';
import { Tile } from '@/components/Tile';
import { APPLICATION_CENTER_DESCRIPTION_KEYS, APPLICATION_CENTER_GROUPS } from '@/menus/folders';
import { lacksRoute } from '@/navigation/NavigationService';
import { useAuth } from '@/session/AuthContext';
import type { MenuEntry } from '@/session/menuTypes';
import { translate } from '@/translations';
import { kqMenu } from '../menu';

/**
 * Built once when the module loads; should two entries share a name, the later one wins.
 */
const entries = new Map(kqMenu.map((entry) => [entry.name, entry]));

/** The groups with what the user may apply for; a group without anything stays away. */
export const applicationGroups = (permissions: readonly (string | { name: string })[] = []) => {
  const allowed = new Set(permissions.map((each) => (typeof each === 'string' ? each : each.name)));
  // The order within a group is that of `menuNames`, not of the menu. A name without an entry
  // vanishes through the empty array, `defaultDisplay` passes without a permission, and an entry
  // whose route is lacking goes even if it is allowed. Of three names, one unknown and one not
  // permitted, the third stays if its route exists.
  return APPLICATION_CENTER_GROUPS.map(({ menuNames, ...group }) => ({
    ...group,
    items: menuNames
      .flatMap((name) => entries.get(name) ?? [])
      .filter((entry) => entry.defaultDisplay || allowed.has(entry.name ?? ''))
      .filter(({ route = '' }) => !lacksRoute(route)),
  })).filter(({ items }) => items.length);
};

/** Where a new application begins. */
export default function ApplicationCenter() {
  // While `userFeatures` is undefined the default empty list applies, so just the `defaultDisplay`
  // entries show.
  const groups = applicationGroups(useAuth((auth) => auth.userFeatures));
  // Counts after the sifting: groups with 3 and 2 items give 5, and 0 brings up the empty view.
  const count = groups.reduce((sum, { items }) => sum + items.length, 0);
  return (
    <Page>
      <section className="flex flex-none flex-wrap items-center gap-3 rounded-l bg-ink p-4 text-white">
        <div className="flex-1 basis-[9em]">
          <p className="type-13 text-on-ink">QUICK APPLICATION</p>
          <h2 className="type-22 font-semibold">{translate('attendance.application_center')}</h2>
          <p className="type-15 text-on-ink">{translate('attendance.application_center_subtitle')}</p>
        </div>
        <p>
          <span className="type-28 block font-semibold">{count}</span>
          <span className="type-13 text-on-ink">{translate('attendance.application_center_available')}</span>
        </p>
      </section>
      {groups.map(({ key, title, subtitle, items }) => (
        <Card key={key} title={translate(title)} note={translate(subtitle)}>
          <div className="grid grid-cols-[repeat(auto-fill,minmax(calc(136px*var(--grow)),1fr))] gap-2">
            {items.map((entry) => (
              <ApplicationCard key={entry.name} entry={entry} />
            ))}
          </div>
        </Card>
      ))}
      {!count && (
        <EmptyView
          title={translate('attendance.application_center_empty')}
          text={translate('attendance.application_center_empty_hint')}
        />
      )}
    </Page>
  );
}

const ApplicationCard = ({ entry }: { entry: MenuEntry }) => {
  const solid = useAuth((auth) => auth.iconThemStyle === 2);
  return (
    <button
      type="button"
      aria-label={translate(entry.text)}
      onClick={entry.onPress}
      className="flex flex-col items-start gap-1 rounded-m bg-page p-3 text-left shadow-edge active:opacity-60"
    >
      <Tile icon={entry.icon} hue={entry.hue} size={44} solid={solid} />
      <span className="type-17 mt-1 font-semibold">{translate(entry.text)}</span>
      <span className="type-13 flex-1 text-soft">
        {translate(APPLICATION_CENTER_DESCRIPTION_KEYS[entry.name ?? ''] ?? '')}
      </span>
      <span className="type-13 flex items-center text-link">
        {translate('attendance.application_center_start')}
        <ChevronRight aria-hidden className="box-16" />
      </span>
    </button>
  );
};
