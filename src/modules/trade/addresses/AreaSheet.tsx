/*
 * Lets someone walk down from province to city to district in a sheet and answers with the whole
 * path. `path` holds what has been picked and `level` which step is on show; the areas above that
 * level decide which list is loaded. A pick on an upper level moves one level down, a pick on the
 * last one answers at once, and closing the sheet answers nothing.
 */
import { useRef, useState } from 'react';
import { Missing } from '@/components/Missing';
import { type OverlayProps, show } from '@/components/overlay/overlay';
import { Sheet } from '@/components/overlay/Sheet';
import { useLoad } from '@/components/useLoad';
import { AREA_LEVELS, type Area, areasBelow, chosenIn, completed } from './area';

/** Asks for province, city and district, as the server knows them. */
export const pickArea = (chosen?: readonly Area[]) =>
  show<Area[]>((props) => <AreaSheet {...props} chosen={chosen ?? []} />);

/**
 * Serves as a ref callback, so it is also called with null when the row goes away. The second `?.`
 * covers surroundings where elements have no `scrollIntoView`.
 */
const bringIntoView = (key: HTMLElement | null) => key?.scrollIntoView?.({ block: 'nearest' });

/** One level after the other: above what is chosen, below what can be chosen next. A city without districts ends it. */
const AreaSheet = ({ visible, answer, chosen }: OverlayProps<Area[]> & { chosen: readonly Area[] }) => {
  // A city that was completed comes in as province, city, city. `chosenIn` drops the repetition,
  // which leaves two entries, so the sheet opens on level 1 with that city marked. With nothing
  // chosen the level is 0.
  const [path, setPath] = useState(() => chosenIn(chosen));
  const [level, setLevel] = useState(Math.max(0, path.length - 1));
  const above = path.slice(0, level);
  // Lists by the code of the area they belong to, kept while the sheet is mounted: going back to a
  // level needs no second request.
  const known = useRef<Record<string, Area[]>>({});
  const load = async () => {
    const code = above.at(-1)?.code ?? '';
    const areas = known.current[code] ?? (await areasBelow(above));
    known.current[code] = areas;
    // An empty list below a chosen area means there is nothing left to ask. At level 2 the two
    // areas above are filled up to three by repeating the city. The provinces at level 0 are
    // exempt, as no area could be repeated.
    if (level && !areas.length) answer(completed(above));
    return areas;
  };
  const areas = useLoad(load, { deps: [above.at(-1)?.code] });
  const pick = (area: Area) => {
    // Built from `above`, not from `path`: another province picked on level 0 discards the old
    // city and district.
    const next = [...above, area];
    if (next.length === AREA_LEVELS.length) return answer(next);
    setPath(next);
    setLevel(next.length);
  };
  return (
    <Sheet visible={visible} title="所在地区" high onClose={() => answer()}>
      <div className="flex flex-none flex-wrap gap-x-4 px-4">
        {AREA_LEVELS.slice(0, Math.min(path.length, AREA_LEVELS.length - 1) + 1).map((name, place) => (
          <button
            key={name}
            type="button"
            aria-current={place === level}
            onClick={() => setLevel(place)}
            className={`type-15 min-h-11 border-b-[3px] ${place === level ? 'border-action font-semibold' : 'border-transparent text-soft'}`}
          >
            {path[place]?.name ?? `请选择${name}`}
          </button>
        ))}
      </div>
      {areas.data?.length ? (
        <div role="radiogroup" aria-label={AREA_LEVELS[level]} className="min-h-0 flex-1 overflow-y-auto px-2 pb-4">
          {areas.data.map((area) => {
            const isChosen = area.code === path[level]?.code;
            return (
              <button
                key={area.code}
                ref={isChosen ? bringIntoView : undefined}
                type="button"
                role="radio"
                aria-checked={isChosen}
                onClick={() => pick(area)}
                className={`type-15 block min-h-12 w-full rounded-m px-2 text-left ${isChosen ? 'bg-picked font-semibold text-link' : ''}`}
              >
                {area.name}
              </button>
            );
          })}
        </div>
      ) : (
        <Missing of={areas} place="page" />
      )}
    </Sheet>
  );
};
