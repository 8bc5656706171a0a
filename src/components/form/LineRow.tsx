/*
 * Draws one line of a form's list: its name, an input for each column and, once open, the further
 * fields beneath. How lines are added decides what a press on the name does: it opens a screen for
 * this line, one for all lines, unfolds the fields or calls `onPress`. Edits travel up through
 * `onEdit` as functions of the line, and removal is the edit that answers undefined, once
 * `mayRemove` has agreed. The headings and the lines lay out their columns through the same
 * `Cells`, which keeps figures below their headings.
 */
import { ChevronDown, ChevronRight, X } from 'lucide-react';
import type { ReactNode } from 'react';
import { translate } from '@/translations';
import { isEmpty } from '@/utils/isEmpty';
import { type PickedPerson, whoExactly } from '@/utils/people';
import { told } from '@/utils/told';
import { Face } from '../Face';
import { ask } from '../overlay/dialogs';
import { wholeDays } from '../wholeDays';
import { misfitIn } from './faults';
import { Marked } from './Marked';
import type { FieldProps } from './parts';
import { Asked } from './pickedOn';
import type { Column, ColumnKind, Line, Rows } from './rows';
import { asKept, typing } from './typing';

/**
 * The open record holds whatever fields the form names; the person's part is there so that
 * `whoExactly` can tell apart people of the same name.
 */
export type Row = Record<string, unknown> & Partial<PickedPerson>;

interface LineRowProps extends FieldProps<'rows'> {
  row: Row;
  /**
   * Where the line stands in the list; it becomes the last part of the line's path, so it has to
   * match the line's position in `rows`.
   */
  place: number;
  /** The names that several of the people share. */
  shared: ReadonlySet<string | undefined>;
  /** Its further fields show. */
  open: boolean;
  onToggle: () => void;
  /**
   * Only reached by a line that isn't fixed, has no further fields and opens no screen of its own.
   */
  onPress?: () => void;
  /** Changes the line as it stands then; answering nothing removes it. */
  onEdit: (edit: (row: Row) => Row | undefined) => void;
  /** Takes all lines from the screen that makes them. */
  onAll: (rows: never) => void;
}

/** Whether more stands in a line than it began with: another screen has made it, or somebody has entered something. */
function holdsEntries({ add, columns = [], fields = [] }: Rows, row: Row) {
  // What another screen has made counts as entered without a look at its values.
  if (add?.by === 'lineScreen') return true;
  // A new blank line is made just to compare with, because its preset values are no loss. Lines
  // added in other ways are compared with nothing at all.
  const fresh: Row = add?.by === 'blank' ? add.line() : {};
  // One filled field is enough. Empty values, false and anything that reads as zero ("0", "0.00")
  // don't count, nor does a preset left as it was: with a preset of "1", a line still at "1" goes
  // without a question, one at "2" asks first.
  return [...columns, ...fields].some(({ name }) => {
    const value = row[name];
    return !isEmpty(value) && value !== false && Number(value) !== 0 && value !== fresh[name];
  });
}

/** Removing a line asks first where that would lose something. */
export const mayRemove = async (field: Rows, row: Row, title: string) =>
  !holdsEntries(field, row) ||
  (await ask(told`移除${title}？`, { fact: '填好的内容会一起移除。', yes: '移除', danger: true }));

/** One line of a form's list. */
export function LineRow({
  field,
  row,
  place,
  shared,
  open,
  onToggle,
  onPress,
  onEdit,
  onAll,
  value: rows,
  fixed,
  fault,
  untyped,
  path,
  inner,
  hold,
}: LineRowProps) {
  const { columns, fields, add } = field;
  const written = field.line(row, place);
  // A note of the line's own wins. Without one, a title that several people share gets the words
  // that tell this person from the others.
  const line = { ...written, note: written.note ?? (shared.has(written.title) ? whoExactly(row) : undefined) };
  // A fault in a column marks the whole line here; one in a further field is handed down to
  // `inner` and shows at that field instead.
  const isCell = columns?.some(({ name }) => name === fault?.cell);
  // Without columns the lines of a list screen are edited together there, so a press opens that
  // screen with all rows and its answer replaces them through `onAll`. For the same reason such a
  // line has no remove button.
  const opensAll = add?.by === 'listScreen' && !columns && !fixed;
  const removable = !fixed && !field.fixed && !field.actions && !opensAll;
  // The question may stay open for a while, so the removal is handed to `onEdit` as a function and
  // not worked out from the rows of this render.
  const remove = async () => {
    if (await mayRemove(field, row, line.title)) onEdit(() => undefined);
  };
  const name = (press?: () => void, opens?: ReactNode) => (
    <Name {...line} small={!!columns} onPress={press} opens={opens} />
  );
  // Given to `Asked` to draw with; the parameter `ask` hides the imported dialog of that name
  // inside this function.
  const opener = (ask: () => void) => name(ask, <ChevronRight className="box-20 text-mute" />);
  // The third line of "lines", at place 2, gets "lines/2"; its screens and further fields are told
  // this path.
  const linePath = `${path}/${place}`;
  return (
    <Marked fault={isCell ? fault : undefined} typed={fixed ? undefined : misfitIn(columns, row, untyped)?.text}>
      <div className="flex flex-wrap items-center gap-x-2 gap-y-1 py-1">
        <span className="flex min-w-0 flex-1 basis-[6em] items-center">
          {add?.by === 'lineScreen' && !fixed ? (
            <Asked on={add.on} of={row} path={linePath} onAnswer={(next: Row) => onEdit(() => next)} draw={opener} />
          ) : opensAll ? (
            <Asked on={add.on} of={{ rows, place }} path={linePath} onAnswer={onAll} draw={opener} />
          ) : fields ? (
            name(onToggle, <ChevronDown className={`box-20 text-mute ${open ? 'rotate-180' : ''}`} />)
          ) : (
            name(fixed ? undefined : onPress)
          )}
          {removable && !fields && (
            <button
              type="button"
              aria-label={told`移除${line.title}`}
              onClick={remove}
              className="-mr-1 grid min-h-11 min-w-8 place-items-center"
            >
              <X className="box-16 text-mute" />
            </button>
          )}
        </span>
        {columns && (
          <Cells columns={columns}>
            {(column) => (
              <Cell
                key={column.name}
                kind={typeof column.kind === 'function' ? column.kind(row) : column.kind}
                label={told`${line.title} ${translate(column.label)}`}
                value={row[column.name]}
                fixed={fixed}
                onChange={(value) => onEdit((now) => ({ ...now, [column.name]: value }))}
              />
            )}
          </Cells>
        )}
      </div>
      {fields && open && (
        <div className="mb-2 rounded-m bg-page">
          <div className="[--color-page:var(--color-card)]">
            {inner({
              fields,
              draft: row,
              readOnly: fixed,
              path: linePath,
              fault: fault && { text: fault.text, field: fault.cell },
              onChange: (name, value, also) => {
                // `now` is the line at the moment of the edit, so other fields changed meanwhile
                // stay. What `also` returns is spread last and therefore wins over both the old
                // values and the new one.
                const take = (next: unknown) => onEdit((now) => ({ ...now, [name]: next, ...also(next, now) }));
                // A value that is still being worked out goes to `hold` together with its edit, so
                // whoever waits for the held work finds the line already changed.
                if (value instanceof Promise) hold(value.then(take));
                else take(value);
              },
            })}
          </div>
          {removable && (
            <button type="button" onClick={remove} className="type-15 min-h-11 px-4 text-alert">
              删除{line.title}
            </button>
          )}
        </div>
      )}
    </Marked>
  );
}

interface NameProps extends Line {
  /** Figures stand beside it. */
  small: boolean;
  /**
   * Without it the name is plain text and no button, so it can't take the focus.
   */
  onPress?: () => void;
  /** The arrow of a name that opens something. */
  opens?: ReactNode;
}

/**
 * A `face` of undefined shows no picture at all, true shows `Face` without an address, and
 * anything else is taken as the address.
 */
const Name = ({ title, tags, note, value, face, sign, small, onPress, opens }: NameProps) => {
  const content = (
    <>
      {sign}
      {face !== undefined && <Face name={title} url={face === true ? null : face} size={small ? 32 : 40} />}
      <span className="min-w-0 flex-1">
        <span className="flex flex-wrap items-center gap-x-2">
          <span className="type-15 font-semibold wrap-anywhere">{title}</span>
          {tags}
        </span>
        {note && <span className="type-13 block text-soft wrap-anywhere">{wholeDays(note)}</span>}
      </span>
      {value && <span className="type-17 font-semibold">{value}</span>}
      {opens}
    </>
  );
  const look = 'flex min-h-11 min-w-0 flex-1 items-center gap-2 text-left';
  return onPress ? (
    <button type="button" onClick={onPress} className={`${look} active:opacity-60`}>
      {content}
    </button>
  ) : (
    <span className={look}>{content}</span>
  );
};

/** The places of the columns; with large letters they stand under the name, still below their headings. */
const Cells = ({ columns, children }: { columns: Column[]; children: (column: Column) => ReactNode }) => (
  <span
    className="grid gap-x-2"
    style={{
      flex: `0 1 calc(${columns.length * (columns.length > 2 ? 68 : 76)}px * var(--font-scale))`,
      gridTemplateColumns: `repeat(${columns.length}, minmax(0, 1fr))`,
    }}
  >
    {columns.map(children)}
  </span>
);

/** The head of the columns, with the name of the lines over these. */
export const Headings = ({ columns, children }: { columns: Column[]; children?: ReactNode }) => (
  <div className="type-13 flex flex-wrap items-end gap-x-2 py-1 text-soft">
    <span className="flex-1 basis-[6em]">{children}</span>
    <Cells columns={columns}>
      {(column) => (
        <span key={column.name} className="pr-2 text-right text-balance">
          {translate(column.label)} <span className="text-mute">{column.unit}</span>
        </span>
      )}
    </Cells>
  </div>
);

interface CellProps {
  /**
   * A column that names no kind takes numbers.
   */
  kind?: ColumnKind;
  label: string;
  /**
   * Null and undefined show as an empty input, while a stored 0 shows as "0".
   */
  value: unknown;
  fixed: boolean;
  onChange: (value: string) => void;
}

/**
 * The input shows only what the line holds: each keystroke passes through `asKept` first, and what
 * that returns comes back as the new value.
 */
const Cell = ({ kind = 'number', label, value, fixed, onChange }: CellProps) => (
  <input
    aria-label={label}
    autoCapitalize="none"
    inputMode={typing[kind].keyboard}
    placeholder={kind === 'text' ? '' : '0'}
    readOnly={fixed}
    value={String(value ?? '')}
    onChange={({ target }) => onChange(asKept(kind, target.value))}
    className="type-17 min-h-11 w-full min-w-0 rounded-m bg-page px-2 text-right font-semibold outline-none placeholder:font-normal placeholder:text-mute focus:bg-card focus:ring-2 focus:ring-select focus:ring-inset"
  />
);
