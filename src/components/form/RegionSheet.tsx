import { CircleAlert } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { translate } from '@/translations';
import {
  citiesIn,
  type Divisions,
  divisionsBelow,
  knownRegion,
  LEVELS,
  loadDivisions,
  regionFault,
} from '@/utils/regions';
import { Missing } from '../Missing';
import { NorBtn } from '../NorBtn';
import { type OverlayProps, show } from '../overlay/overlay';
import { Sheet } from '../overlay/Sheet';
import { useLoad } from '../useLoad';

interface RegionOptions {
  title: string;
  /** The names chosen so far: province, city, district, and perhaps a town. */
  value?: readonly string[];
  /** Asks for the town or street as well. */
  towns?: boolean;
  /** Asks for the province and the city alone. */
  cities?: boolean;
}

/** Asks for a region; resolves with its names, from the province down. */
export const pickRegion = (options: RegionOptions) =>
  show<string[]>((props) => <RegionSheet {...options} {...props} />);

const RegionSheet = ({ visible, answer, ...options }: RegionOptions & OverlayProps<string[]>) => {
  const { title, value = [], towns = false, cities } = options;
  const depth = cities ? 2 : towns ? 4 : 3;
  const divisions = useLoad(async () => (cities ? citiesIn(await loadDivisions()) : loadDivisions(towns)));
  const table = divisions.data;
  const [picked, setPicked] = useState<string[]>();
  const [fault, setFault] = useState<string>();
  const names = picked ?? (table ? knownRegion(table, value, depth) : []);

  const take = () => {
    const missing = table && regionFault(table, names, depth);
    setFault(missing);
    if (table && !missing) answer(names);
  };
  return (
    <Sheet
      visible={visible}
      title={title}
      high
      onClose={() => answer()}
      footer={<NorBtn text={translate('platform.confirm')} onPress={take} className="min-h-12" />}
    >
      {fault && (
        <p role="alert" className="type-15 flex flex-none items-center gap-1.5 px-4 pb-2 font-semibold text-alert">
          <CircleAlert className="box-16" strokeWidth={2.2} />
          {fault}
        </p>
      )}
      {table ? (
        <div className="flex min-h-0 flex-1 gap-1 px-2">
          {LEVELS.slice(0, depth).map((caption, level) => (
            <Column
              key={caption}
              caption={caption}
              table={table}
              path={names.slice(0, level)}
              isOpen={names.length >= level}
              chosen={names[level]}
              before={LEVELS[level - 1]}
              onPick={(name) => {
                setPicked([...names.slice(0, level), name]);
                setFault(undefined);
              }}
            />
          ))}
        </div>
      ) : (
        <Missing of={divisions} />
      )}
    </Sheet>
  );
};

interface ColumnProps {
  caption: string;
  table: Divisions;
  /** What is chosen in the columns before. */
  path: readonly string[];
  isOpen: boolean;
  chosen?: string;
  /** The caption of the column before. */
  before?: string;
  onPick: (name: string) => void;
}

const Column = ({ caption, table, path, isOpen, chosen, before, onPick }: ColumnProps) => {
  const current = useRef<HTMLButtonElement>(null);
  const offered = isOpen ? divisionsBelow(table, path) : [];
  // What was chosen before stands in sight when the sheet opens.
  useEffect(() => current.current?.scrollIntoView?.({ block: 'center' }), []);
  return (
    <div role="radiogroup" aria-label={caption} className="min-w-0 flex-1 overflow-y-auto overscroll-contain pb-2">
      {offered.map((name) => (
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
      {!offered.length && <p className="type-13 px-2 py-3 text-mute">{isOpen ? '暂无数据' : `请先选${before}`}</p>}
    </div>
  );
};
