/*
 * Shows provinces, cities and, where wanted, districts as columns side by side and hands back the
 * chosen names as one array, outermost first. The divisions load first; the columns are drawn once
 * they have arrived. The array is the whole selection: its length tells how far the choice has
 * gone, and each column gets its offer from the names before its own level. A press in a column
 * rewrites the array, and confirming checks it before the sheet answers.
 */
import { useEffect, useRef, useState } from 'react';
import { translate } from '@/translations';
import { citiesIn, divisionsBelow, knownRegion, LEVELS, loadDivisions, regionFault } from '@/utils/regions';
import { Missing } from '../Missing';
import { NorBtn } from '../NorBtn';
import { type OverlayProps, show } from '../overlay/overlay';
import { Sheet } from '../overlay/Sheet';
import { Reason } from '../Reason';
import { useLoad } from '../useLoad';

interface RegionOptions {
  title: string;
  /** The names chosen so far: province, city, district. */
  value?: readonly string[];
  /** Asks for the province and the city alone. */
  cities?: boolean;
}

/** Asks for a region; resolves with its names, from the province down. */
export const pickRegion = (options: RegionOptions) =>
  show<string[]>((props) => <RegionSheet {...options} {...props} />);

const RegionSheet = ({ answer, value = [], cities, ...sheet }: RegionOptions & OverlayProps<string[]>) => {
  // Sets the number of columns and is passed to both the reading of the old value and the check,
  // so that all three agree.
  const depth = cities ? 2 : 3;
  const divisions = useLoad(async () => (cities ? citiesIn(await loadDivisions()) : loadDivisions()));
  const table = divisions.data;
  // Stays undefined until the first press. Until then the names are derived from the given value
  // on each render, which lets that value show up once the table has loaded without copying it
  // into state.
  const [picked, setPicked] = useState<string[]>();
  const [fault, setFault] = useState<string>();
  const names = picked ?? (table ? knownRegion(table, value, depth) : []);

  // Answers only with a loaded table and no fault. Otherwise the sheet stays open, with the fault,
  // if there is one, above the columns.
  const take = () => {
    const missing = table && regionFault(table, names, depth);
    setFault(missing);
    if (table && !missing) answer(names);
  };
  return (
    <Sheet {...sheet} high footer={<NorBtn text={translate('platform.confirm')} onPress={take} className="min-h-12" />}>
      {fault && <Reason className="flex-none px-4 pb-2">{fault}</Reason>}
      {table ? (
        <div className="flex min-h-0 flex-1 gap-1 px-2">
          {LEVELS.slice(0, depth).map((caption, level) => (
            <Column
              key={caption}
              caption={caption}
              offered={names.length < level ? undefined : divisionsBelow(table, names.slice(0, level))}
              chosen={names[level]}
              before={LEVELS[level - 1]}
              onPick={(name) => {
                // Cuts off what was chosen further down, as it belongs to the old parent: with [A,
                // B, C], pressing D in the second column gives [A, D], and the third column then
                // offers what lies below D.
                setPicked([...names.slice(0, level), name]);
                setFault(undefined);
              }}
            />
          ))}
        </div>
      ) : (
        <Missing of={divisions} place="page" />
      )}
    </Sheet>
  );
};

interface ColumnProps {
  caption: string;
  /** Missing until something is chosen in the column before. */
  offered?: readonly string[];
  chosen?: string;
  /** The caption of the column before. */
  before?: string;
  onPick: (name: string) => void;
}

const Column = ({ caption, offered, chosen, before, onPick }: ColumnProps) => {
  // Sits on the chosen button alone, and stays null when nothing is chosen, so the scroll below is
  // skipped.
  const current = useRef<HTMLButtonElement>(null);
  // What was chosen before stands in sight when the sheet opens.
  useEffect(() => current.current?.scrollIntoView?.({ block: 'center' }), []);
  return (
    <div role="radiogroup" aria-label={caption} className="min-w-0 flex-1 overflow-y-auto overscroll-contain pb-2">
      {offered?.map((name) => (
        <button
          key={name}
          ref={name === chosen ? current : undefined}
          type="button"
          role="radio"
          aria-checked={name === chosen}
          onClick={() => onPick(name)}
          className={`type-15 block min-h-11 w-full rounded-m px-2 py-2 text-left wrap-anywhere ${name === chosen ? 'bg-picked font-semibold text-link' : ''}`}
        >
          {name}
        </button>
      ))}
      {!offered?.length && <p className="type-13 px-2 py-3 text-mute">{offered ? '暂无数据' : `请先选${before}`}</p>}
    </div>
  );
};
