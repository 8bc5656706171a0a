import { Plus } from 'lucide-react';
import { useRef, useState } from 'react';
import { usePeoplePicker } from '../pickers/usePeoplePicker';
import { SwipeableRow } from '../SwipeableRow';
import type { Fault } from './faults';
import { Asked, Headings, LineRow, type Row } from './LineRow';
import { type FieldProps, labelOf } from './parts';

/** A line stays itself while it is changed, and whatever is added or removed around it. */
const keys = new WeakMap<Row, number>();
let lastKey = 0;
function keyOf(row: Row) {
  const key = keys.get(row) ?? ++lastKey;
  keys.set(row, key);
  return key;
}

/** Records as lines: their figures are typed in place, further fields open under the line. */
export function RowsField(props: FieldProps<'rows'>) {
  const { field, fixed, onChange, title, fault, path } = props;
  const { line, columns, fields, on, allOn, blank, person, choose, press } = field;
  const { label, required } = labelOf(props);
  const rows: Row[] = props.value ?? [];
  const latest = useRef(rows);
  latest.current = rows;
  const [open, setOpen] = useState<number>();
  const [shown, setShown] = useState<Fault>();
  if (fault !== shown) {
    // A line opens where something is missing in it, and stays open while that is mended.
    setShown(fault);
    const row = fault?.line !== undefined && rows[fault.line];
    if (row) setOpen(keyOf(row));
  }

  const set = (next: Row[]) => {
    latest.current = next;
    onChange(next);
  };
  const change = (key: number, edit: (row: Row) => Row | undefined) =>
    set(
      latest.current.flatMap((row) => {
        const next = keyOf(row) === key ? edit(row) : row;
        if (next) keys.set(next, keyOf(row));
        return next ? [next] : [];
      }),
    );
  const add = (row: Row) => {
    set([...latest.current, row]);
    if (fields) setOpen(keyOf(row));
  };
  const takePeople = (people: { id: string; realName: string }[]) => {
    latest.current = people.map((one) => latest.current.find(({ id }) => id === one.id) ?? (person!(one) as Row));
    onChange(latest.current, { fill: field.onPeople?.(latest.current as never, props.draft) });
  };
  const pickPeople = usePeoplePicker(takePeople, { field: path, from: field.from });
  const addPeople = () => {
    const chosen = latest.current.map((row, place) => ({ id: row.id!, realName: line(row, place).title }));
    pickPeople({ many: true, chosen });
  };

  const takeAll = (all: Iterable<Row> & { values(): Iterable<Row> }) => set([...all.values()]);

  const isTitle = field.label === title;
  const grows = !fixed && !field.fixed && (person || blank || choose || on || allOn);
  // A table that doesn't grow needs one line of headings, not two.
  const inTable = !isTitle && !grows && !!columns && rows.length > 0;
  const name = label && (
    <h2 className={isTitle ? 'type-17 font-semibold' : inTable ? undefined : 'type-15 text-soft'}>
      {label}
      {required && <span className="text-alert"> *</span>}
    </h2>
  );
  return (
    <div role="group" aria-label={label} className="border-0 py-2">
      {!inTable && (
        <div className="flex flex-wrap items-baseline gap-x-2">
          {name}
          {rows.length > 1 && (
            <span className="type-13 text-soft">
              共 {rows.length} {person ? '人' : '项'}
            </span>
          )}
          <span className="flex-1" />
          {grows && person && <Add label={label} onPress={addPeople} />}
          {grows && choose && (
            <Add label={label} onPress={() => void choose(latest.current).then((next) => next && set(next as Row[]))} />
          )}
          {grows && blank && <Add label={label} onPress={() => add(blank())} />}
          {grows && on && (
            <Asked on={on} path={`${path}/new`} of={undefined} onAnswer={add}>
              {(ask) => <Add label={label} onPress={ask} />}
            </Asked>
          )}
          {grows && allOn && (
            <Asked on={allOn} path={`${path}/all`} of={{ rows }} onAnswer={takeAll}>
              {(ask) => <Add label={label} onPress={ask} />}
            </Asked>
          )}
        </div>
      )}
      {columns && rows.length > 0 && <Headings columns={columns}>{inTable && name}</Headings>}
      <div className={columns ? '' : 'divide-y divide-line'}>
        {rows.map((row, place) => {
          const key = keyOf(row);
          const drawn = (
            <LineRow
              key={key}
              {...props}
              row={row}
              place={place}
              fault={fault?.line === place ? fault : undefined}
              open={open === key}
              onToggle={() => setOpen(open === key ? undefined : key)}
              onPress={
                press &&
                (async () => {
                  const next = await press(row, latest.current);
                  if (next) set(next);
                })
              }
              onEdit={(edit) => change(key, edit)}
              onAll={takeAll}
            />
          );
          if (fixed || !field.actions) return drawn;
          const actions = field.actions(row as never).map(({ run, ...action }) => ({
            ...action,
            onPress: () => {
              const next = run(latest.current);
              if (next) set(next);
            },
          }));
          return (
            <div key={key}>
              <SwipeableRow actions={actions}>{drawn}</SwipeableRow>
            </div>
          );
        })}
      </div>
    </div>
  );
}

const Add = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <button
    type="button"
    aria-label={`添加${label}`}
    onClick={onPress}
    className="type-15 -my-2 flex min-h-11 items-center gap-1 text-link active:opacity-60"
  >
    <Plus className="box-20" strokeWidth={1.9} />
    添加
  </button>
);
