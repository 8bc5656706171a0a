/*
 * Edits a list of records in place and reports each change as a whole new array through onChange.
 * Rows are told apart by a number tied to the row object, not by their place, and that number
 * decides which line is open and which one an edit reaches. Edits, row actions and most ways of
 * adding go through one setter, which also keeps the newest array in a ref for handlers that run
 * before the next render. Adding is split by kind: a blank line, a dialog, a screen for one line
 * or for the whole list, or the people picker, which reports its result to onChange directly.
 */
import { Plus } from 'lucide-react';
import { type ReactNode, useRef, useState } from 'react';
import { type PickedPerson, sharedNames } from '@/utils/people';
import { VirtualRows } from '../list/VirtualRows';
import { usePeoplePicker } from '../pickers/usePeoplePicker';
import { SwipeableRow } from '../SwipeableRow';
import { useShiftGuard } from '../useShiftGuard';
import type { Fault } from './faults';
import { Headings, LineRow, mayRemove, type Row } from './LineRow';
import { type FieldProps, labelOf } from './parts';
import { Asked } from './pickedOn';
import type { Adding } from './rows';

/** A line stays itself while it is changed, and whatever is added or removed around it. */
const keys = new WeakMap<Row, number>();
/**
 * Shared by all lists on the page, so two rows in different lists don't get the same number.
 */
let lastKey = 0;
/**
 * Numbers a row when it is first asked about. The number hangs on the object itself, so a copy
 * counts as a new line unless the key is carried over, as change does.
 */
function keyOf(row: Row) {
  const key = keys.get(row) ?? ++lastKey;
  keys.set(row, key);
  return key;
}
const rowKey = (row: Row) => String(keyOf(row));

/** Records as lines: their figures are typed in place, further fields open under the line. */
export function RowsField(props: FieldProps<'rows'>) {
  const { field, fixed, onChange, title, fault } = props;
  const { columns, fields, press } = field;
  const { label, required } = labelOf(props);
  const rows: Row[] = props.value ?? [];
  // Handlers read the rows from here rather than from their own render. Two edits in quick
  // succession then build on each other instead of the second undoing the first.
  const latest = useRef(rows);
  latest.current = rows;
  // A single line has nothing to be chosen from: it lies open.
  const [open, setOpen] = useState(() => (fields && !fixed && rows.length === 1 ? keyOf(rows[0]!) : undefined));
  // The fault that was last dealt with. Comparing with it makes a line open once for each new
  // fault, so the user can still close it afterwards, and it keeps this state change during
  // rendering from repeating endlessly.
  const [shown, setShown] = useState<Fault>();
  const box = useShiftGuard(rows, keyOf);
  const faulty = fault?.line === undefined ? undefined : rows[fault.line];
  if (fault !== shown) {
    // A line opens where something is missing in it, and stays open while that is mended.
    setShown(fault);
    if (faulty) setOpen(keyOf(faulty));
  }

  const set = (next: Row[]) => {
    latest.current = next;
    onChange(next);
  };
  // Runs edit on the one row with this key; an edit that returns nothing removes the line.
  const change = (key: number, edit: (row: Row) => Row | undefined) =>
    set(
      latest.current.flatMap((row) => {
        const next = keyOf(row) === key ? edit(row) : row;
        // The edited row is a new object, so it takes over the old number. Without this it would
        // be drawn as another line: an open one would close, and the input being typed in would
        // lose the focus.
        if (next) keys.set(next, keyOf(row));
        return next ? [next] : [];
      }),
    );
  const addLine = (row: Row) => {
    set([...latest.current, row]);
    if (fields) setOpen(keyOf(row));
  };
  const takeAll = (all: Iterable<Row> & { values(): Iterable<Row> }) => set([...all.values()]);

  // Names are compared only in lists of people; for other lists the comparison gets nothing.
  const people = field.add?.by === 'people' ? rows : [];
  const shared = sharedNames(people.map((row, place) => field.line(row, place).title));
  const isTitle = field.label === title;
  const add = !fixed && !field.fixed && field.add;
  // A table that doesn't grow needs one line of headings, not two.
  const inTable = !isTitle && !add && !!columns && rows.length > 0;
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
              共 {rows.length} {field.add?.by === 'people' ? '人' : '项'}
            </span>
          )}
          <span className="flex-1" />
          {add && <AddKey {...props} add={add} rows={rows} onLine={addLine} onAll={takeAll} />}
        </div>
      )}
      {columns && rows.length > 0 && <Headings columns={columns}>{inTable && name}</Headings>}
      <div ref={box}>
        <VirtualRows
          {...{ rows, rowKey }}
          look={columns ? 'plain' : 'lines'}
          alsoDrawn={faulty && rowKey(faulty)}
          spills
        >
          {(row, place) => {
            const key = keyOf(row);
            const drawn = (
              <LineRow
                {...props}
                row={row}
                place={place}
                shared={shared}
                fault={row === faulty ? fault : undefined}
                open={open === key}
                onToggle={() => setOpen(open === key ? undefined : key)}
                onPress={
                  press &&
                  (async () => {
                    // Gets the newest rows, and may return a whole new list; returning nothing
                    // leaves the lines as they are.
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
              onPress: async () => {
                // Works out the result before asking. If there is none, neither the question nor a
                // change follows; a dangerous action goes on only after mayRemove agrees.
                const next = run(latest.current);
                if (next && (!action.danger || (await mayRemove(field, row, field.line(row, place).title)))) set(next);
              },
            }));
            return (
              <div>
                <SwipeableRow actions={actions}>{drawn}</SwipeableRow>
              </div>
            );
          }}
        </VirtualRows>
      </div>
    </div>
  );
}

interface AddKeyProps extends FieldProps<'rows'> {
  add: Adding;
  rows: Row[];
  onLine: (row: Row) => void;
  onAll: (rows: Row[]) => void;
}

/** Adds lines in the one way that the field has for it. */
function AddKey({ add, rows, onLine, onAll, ...props }: AddKeyProps) {
  const { path } = props;
  // The button shared by all the ways of adding; each supplies just what a press does.
  const key = (press: () => void) => (
    <button
      type="button"
      aria-label={`添加${labelOf(props).label}`}
      onClick={press}
      className="type-15 -my-2 flex min-h-11 items-center gap-1 text-link active:opacity-60"
    >
      <Plus className="box-20" />
      添加
    </button>
  );
  switch (add.by) {
    case 'blank':
      return key(() => onLine(add.line()));
    case 'people':
      return <AddPeople {...props} add={add} rows={rows} draw={key} />;
    case 'dialog':
      // A dialog that ends without a list changes nothing.
      return key(() => void add.choose(rows).then((next) => next && onAll(next)));
    case 'lineScreen':
      return <Asked on={add.on} of={undefined} path={`${path}/new`} onAnswer={onLine} draw={key} />;
    case 'listScreen':
      return <Asked on={add.on} of={{ rows }} path={`${path}/all`} onAnswer={onAll} draw={key} />;
  }
}

interface AddPeopleProps extends FieldProps<'rows'> {
  add: Extract<Adding, { by: 'people' }>;
  rows: Row[];
  draw: (press: () => void) => ReactNode;
}

/** Who stands there already keeps their line. */
function AddPeople({ field, draft, path, onChange, add, rows, draw }: AddPeopleProps) {
  const take = (people: PickedPerson[]) => {
    const next = people.map((person) => rows.find(({ id }) => id === person.id) ?? add.line(person));
    // Values for other fields, worked out from the new lines, travel with the same change.
    onChange(next, { fill: add.also?.(next, draft) });
  };
  const pickPeople = usePeoplePicker(take, { field: path });
  return draw(() => {
    // The picker wants a name on each person, so the title of the line is handed over as one.
    const chosen = rows.map((row, place) => ({ ...row, id: row.id!, realName: field.line(row, place).title }));
    pickPeople({ many: true, chosen });
  });
}
