import { ChevronRight } from 'lucide-react';
import type { ReactNode } from 'react';
import { wholeDays } from './wholeDays';

interface LabelProps {
  label: ReactNode;
  /** Marks what has to be filled in. */
  required?: boolean;
}

export const Label = ({ label, required }: LabelProps) => (
  <span className="type-15 flex-none text-soft">
    {label}
    {required && <span className="text-alert"> *</span>}
  </span>
);

interface FormRowProps extends LabelProps {
  children?: ReactNode;
  /** Opens something: the row is then a button with an arrow. */
  onPress?: () => void;
  /** What a screen reader says in place of the row's own words. */
  spoken?: string;
  /** Something else stands in the arrow's place. */
  noArrow?: boolean;
}

/** One row of a form or of a record: label left, value right, an arrow only if it opens something. */
export const FormRow = ({ label, required, children, onPress, spoken, noArrow }: FormRowProps) => {
  const content = (
    <>
      <Label label={label} required={required} />
      <span className="type-15 flex min-w-0 flex-1 basis-[9em] items-center justify-end gap-2 text-right break-words">
        {wholeDays(children)}
        {onPress && !noArrow && <ChevronRight className="box-20 flex-none text-mute" />}
      </span>
    </>
  );
  const look = 'flex min-h-12 w-full flex-wrap items-center gap-x-3 py-2 text-left';
  return onPress ? (
    <button type="button" aria-label={spoken} onClick={onPress} className={`${look} active:opacity-60`}>
      {content}
    </button>
  ) : (
    <div className={look}>{content}</div>
  );
};

/** A back end may leave any label out. */
type Fact = readonly [label: string | null | undefined, value: ReactNode] | false | undefined;
/** Those that have a value. */
const filled = (rows: readonly Fact[]) =>
  rows.flatMap((row) => (row && row[1] !== undefined && row[1] !== null && row[1] !== '' ? [row] : []));

/** What a card says line by line, "联系方式：微信"; a line without a value stays away. */
export const FactLines = ({ rows, className = 'block' }: { rows: readonly Fact[]; className?: string }) =>
  filled(rows).map(([label, value], place) => (
    <span key={place} className={className}>
      {label && `${label}：`}
      {wholeDays(value)}
    </span>
  ));

/** The label and value rows of a record; a row without a value stays away. */
export const Facts = ({ rows }: { rows: readonly Fact[] }) => {
  const shown = filled(rows);
  const width = shown.some(([label]) => label && label.length > 5) ? 'w-[6em]' : 'w-[5em]';
  return (
    <dl className="flex flex-col gap-2">
      {shown.map(([label, value], place) => (
        <div key={place} className="type-15 flex flex-wrap gap-x-3">
          <dt className={`flex-none text-soft ${width}`}>{label}</dt>
          <dd className="min-w-0 flex-1 basis-[9em] break-words whitespace-pre-line">{wholeDays(value)}</dd>
        </div>
      ))}
    </dl>
  );
};
