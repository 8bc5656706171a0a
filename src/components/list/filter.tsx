import { ChevronDown, SlidersHorizontal, X } from 'lucide-react';
import { useRef, useState } from 'react';
import { useIsFocused } from '@/navigation/screens';
import { translate } from '@/translations';
import { isSameContent } from '@/utils/content';
import { isEmpty } from '@/utils/isEmpty';
import { Fields } from '../form/Fields';
import { visibleFields } from '../form/faults';
import type { Field } from '../form/fields';
import { pickValue } from '../form/pickValue';
import { NorBtn } from '../NorBtn';
import { Sheet } from '../overlay/Sheet';
import { filterWords } from './filterWords';

export interface Filter<Values extends object> {
  /** The kinds of `form/fields.ts`. One that is `required` always has a value. */
  fields: Field<Values>[];
  /** What is set at first, such as the last seven days. */
  start?: Partial<Values>;
}

type Values = Record<string, unknown>;

const isSet = (value: unknown) => !isEmpty(value) && value !== false;

const pickOf = (values: Values, fields: Field[]) => Object.fromEntries(fields.map(({ name }) => [name, values[name]]));
/** Fields without a value; those that always have one get their first. */
const emptied = (fields: Field[], start: Values) =>
  Object.fromEntries(fields.map(({ name, required }) => [name, required ? start[name] : undefined]));

/** How a filter stood, and what it had started with. */
export interface LeftFilter {
  values: Values;
  start: Values;
}

/** A filter's values, the chips that show them, and the sheet that changes them. `left`: what was set here before. */
export function useFilter<Wanted extends object>(filter?: Filter<Wanted>, left?: LeftFilter) {
  const fields = (filter?.fields ?? []) as Field[];
  const given = (filter?.start ?? {}) as Values;
  const [start, setStart] = useState(left?.start ?? given);
  const [first, setFirst] = useState(start);
  const [values, setValues] = useState(left?.values ?? first);
  const latest = useRef(values);
  latest.current = values;
  // After midnight "today" is another day: what nobody has changed goes on with it.
  if (!isSameContent(given, start)) {
    const next = {
      ...values,
      ...Object.fromEntries(Object.entries(given).filter(([name]) => isSameContent(values[name], start[name]))),
    };
    setStart(given);
    setValues(next);
    if (values === first) setFirst(next);
  }
  /** What stands in the open sheet, and the fields that it shows. */
  const [sheet, setSheet] = useState<{ draft: Values; fields: Field[] }>();
  /** What was chosen in a sheet that was closed without searching: it stands there again. */
  const [waiting, setWaiting] = useState<Values>({});
  // A picker that the sheet opens comes to the front; the sheet waits below and is there again afterwards.
  const inFront = useIsFocused();

  const take = (next: Values) => {
    setValues(next);
    setSheet(undefined);
    setWaiting({});
  };
  const openSheet = (some: Field[]) =>
    setSheet({
      draft: {
        ...values,
        ...pickOf(
          waiting,
          some.filter(({ name }) => name in waiting),
        ),
      },
      fields: some,
    });
  const closeSheet = () => {
    if (sheet) setWaiting({ ...waiting, ...pickOf(sheet.draft, sheet.fields) });
    setSheet(undefined);
  };
  const shown = visibleFields(fields, values);
  const openAll = () => openSheet(fields);
  /** What opens a sheet of its own anyway answers the chip at once. */
  const change = async (field: Field) => {
    const set = (picked: unknown) => picked !== undefined && take({ ...latest.current, [field.name]: picked });
    const { kind } = field;
    if (kind === 'link') return field.open(values, set);
    if (kind === 'record' || kind === 'region' || kind === 'dateRange' || (kind === 'date' && !field.precision))
      return set(await pickValue(field, values[field.name], values));
    openSheet([field]);
  };
  /** The field whose chip was pressed; the sheet then shows nothing else. */
  const only = sheet?.fields.length === 1 ? sheet.fields[0] : undefined;
  const ordered = [
    ...shown.filter(({ name }) => isSet(values[name])),
    ...shown.filter(({ name }) => !isSet(values[name])),
  ];

  return {
    values: values as Partial<Wanted>,
    /** How it stands once somebody has set anything: what a filter starts with may be another day's. */
    changed: values === first ? undefined : { values, start },
    /** Whether anything is left out by it, also by what it starts with. */
    narrows: shown.some(({ name }) => isSet(values[name])),
    button: fields.length > 1 && (
      <button
        type="button"
        onClick={openAll}
        className="type-15 -mr-3 flex min-h-11 flex-none items-center gap-1 border-l border-line px-3 text-link"
      >
        <SlidersHorizontal aria-hidden className="box-20" />
        筛选
      </button>
    ),
    chips: !!shown.length && (
      <div className="flex flex-none gap-2 overflow-x-auto px-3 [scrollbar-width:none]">
        {ordered.map((field) => (
          <Chip
            key={field.name}
            words={filterWords(field, values)}
            set={isSet(values[field.name])}
            onChange={() => void change(field)}
            onClear={field.required ? undefined : () => take({ ...values, [field.name]: undefined })}
          />
        ))}
      </div>
    ),
    sheet: (
      <Sheet
        visible={!!sheet && inFront}
        title={only ? translate(only.label) : '筛选'}
        onClose={closeSheet}
        footer={
          <>
            <NorBtn
              text="重置"
              look="plain"
              className="min-h-12 min-w-24"
              onPress={() =>
                sheet && setSheet({ ...sheet, draft: { ...sheet.draft, ...emptied(sheet.fields, start) } })
              }
            />
            <NorBtn text="查看结果" className="min-h-12 flex-1" onPress={() => sheet && take(sheet.draft)} />
          </>
        }
      >
        {sheet && (
          <Fields
            title={only?.label}
            fields={sheet.fields}
            draft={sheet.draft}
            onChange={(name, value) => {
              const also = fields.find((field) => field.name === name)?.also;
              // An option that is tapped off again leaves the place to what the list has without it.
              const next = value ?? undefined;
              const changed = (draft: Values) => ({ ...draft, [name]: next, ...also?.(next, draft) });
              // One thing out of a few: there is nothing else to confirm.
              if (only?.kind === 'choice' && !only.many) take(changed(values));
              else setSheet((open) => open && { ...open, draft: changed(open.draft) });
            }}
          />
        )}
      </Sheet>
    ),
  };
}

interface ChipProps {
  words: string;
  set: boolean;
  onChange: () => void;
  onClear?: () => void;
}

/** Looks 32 high, can be pressed on 44. */
export const Chip = ({ words, set, onChange, onClear }: ChipProps) => {
  const clears = set && onClear;
  return (
    <span className="relative flex min-h-11 flex-none items-center">
      <span
        aria-hidden
        className={`absolute inset-x-0 inset-y-1.5 rounded-full ${set ? 'bg-picked' : 'bg-card shadow-card'}`}
      />
      <button
        type="button"
        onClick={onChange}
        className={`type-13 relative flex min-h-11 max-w-[min(calc(240px*var(--font-scale)),85vw)] items-center gap-1 pl-3 ${clears ? '' : 'pr-3'} ${set ? 'font-semibold text-link' : 'text-soft'}`}
      >
        <span className="truncate">{words}</span>
        {!clears && <ChevronDown aria-hidden className="box-16 flex-none" />}
      </button>
      {clears && (
        <button
          type="button"
          aria-label={`取消 ${words}`}
          onClick={onClear}
          className="relative grid min-h-11 place-items-center pr-3 pl-1 text-link"
        >
          <X className="box-16" />
        </button>
      )}
    </span>
  );
};
