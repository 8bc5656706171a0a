/*
 * Loads one board's figure and draws it as a foldable card with some rows and links onward. The
 * board brings the loader and the fixed words; what it loads may add links of its own, which come
 * before the fixed ones. A link appears only if its route is among those from useRoutes.
 */
import { Fold } from '@/components/Fold';
import { Missing } from '@/components/Missing';
import { useLoad } from '@/components/useLoad';
import { openByName } from '@/navigation/NavigationService';
import { useRoutes } from '@/navigation/useRoutes';
import { MoreRow } from '../parts/MoreRow';
import type { Board } from './boards';

/** A part of the company with its one figure, some of what the figure counts, and the way to the rest. */
export const BoardCard = ({ title, note, unit, judged, load, leadsTo }: Board) => {
  const routes = useRoutes();
  const loaded = useLoad(load);
  // The count has no default, so the card can show "--" while it is unknown and not a misleading
  // 0.
  const { count, rows = [], parts = [] } = loaded.data ?? {};
  // A judged count of 0 gives true; 3 gives false, which opens the card. Unjudged or unknown stays
  // undefined, which must not be taken for false.
  const good = judged && count !== undefined ? !count : undefined;
  return (
    <Fold
      title={title}
      note={note}
      unit={unit}
      figure={count ?? '--'}
      good={good}
      open={good === false || !!loaded.failed}
    >
      {!loaded.data && <Missing of={loaded} place="card" />}
      {rows.length > 0 && (
        <ul className="py-2">
          {rows.map(([what, who, howMuch], place) => (
            <li key={place} className="type-15 flex flex-wrap gap-x-2 py-1">
              <span className="min-w-0 flex-1 basis-[7em] wrap-anywhere">
                {what || '--'} <span className="type-13 text-soft">{who}</span>
              </span>
              {howMuch}
            </li>
          ))}
        </ul>
      )}
      {[...parts, ...leadsTo].map(
        ([route, words, params]) =>
          routes?.has(route) && (
            <MoreRow key={words} onPress={() => openByName(route, params)}>
              {words}
            </MoreRow>
          ),
      )}
    </Fold>
  );
};
