import { X } from 'lucide-react';
import type { ReactNode } from 'react';
import { translate } from '@/translations';
import { isEmpty } from '@/utils/isEmpty';
import { ToastUtils } from '@/utils/toast';
import { FormRow, Label } from '../FormRow';
import type { Fault, Untyped } from './faults';
import type { AnyDraft, Field, FieldGroup, Option } from './fields';

export interface FieldsProps<Draft> extends Pick<FieldGroup<Draft>, 'fields' | 'title' | 'boxes'> {
  draft: Draft;
  /** A field's new value, or the work that brings it; `also` says what else that changes. */
  onChange: (
    name: string,
    value: unknown,
    also: (value: unknown, draft: Draft) => Partial<Draft> | undefined,
    byItself?: boolean,
  ) => void;
  /** Lets the sending wait for some work. */
  hold?: (work: Promise<unknown>) => void;
  fault?: Fault;
  /** What nobody has typed of the record. */
  untyped?: Untyped;
  /** Shows the same description as a record. */
  readOnly?: boolean;
  /** Of fields inside another field. */
  path?: string;
}

type KindName = Field['kind'];

/** What each kind of field is drawn from. Its types follow from the field's kind and the form's record. */
export interface FieldProps<Kind extends KindName = KindName> {
  field: Extract<Field, { kind: Kind }>;
  value: AnyDraft;
  draft: AnyDraft;
  /** Only shows. */
  fixed: boolean;
  /** Takes the new value, or the work that brings it; beside it the chosen option, or what else is filled in. */
  onChange: (value: unknown, more?: { option?: Option; fill?: object; byItself?: boolean }) => void;
  /** Lets the sending wait for some work. */
  hold: (work: Promise<unknown>) => void;
  /** The title of the card, which a large field needn't repeat. */
  title?: string;
  /** What is wrong in one of the field's lines. */
  fault?: Fault;
  /** The same of the field's lines. */
  untyped: Untyped;
  /** Tells the field apart from all others of the screen. */
  path: string;
  /** Draws the fields inside this one. */
  inner: (fields: Omit<FieldsProps<AnyDraft>, 'hold'>) => ReactNode;
}

export const labelOf = ({ field, fixed }: Pick<FieldProps, 'field' | 'fixed'>) => ({
  label: translate(field.label),
  required: !!field.required && !fixed,
});

/** Whether the field may be changed now; otherwise the user has read why not. */
export function mayChange({ field, draft }: Pick<FieldProps, 'field' | 'draft'>) {
  const reason = field.blocked?.(draft);
  if (reason) ToastUtils.show(translate(reason));
  return !reason;
}

/** A label with what belongs to it underneath, for what is too large to stand beside it. */
export const Block = ({
  children,
  ...props
}: Pick<FieldProps, 'field' | 'fixed' | 'title'> & { children: ReactNode }) => {
  const { label, required } = labelOf(props);
  return (
    <div role="group" aria-label={label || undefined} className="flex flex-col gap-2 border-0 py-3">
      {label && props.field.label !== props.title && <Label label={label} required={required} />}
      {children}
    </div>
  );
};

interface PickRowProps extends Pick<FieldProps, 'field' | 'value' | 'draft' | 'fixed' | 'onChange'> {
  /** The value in words; without any the row asks for it. */
  words: ReactNode;
  open: () => unknown;
}

/** A list becomes empty, and anything else goes out as nothing: what is left out would stay as the server has it. */
const emptied = (value: unknown) => (Array.isArray(value) ? [] : null);

/** A row that shows the value, or asks for one, and opens what changes it. What may be missing can be emptied again. */
export const PickRow = ({ words, open, ...props }: PickRowProps) => {
  const { field, fixed, value, onChange } = props;
  const label = labelOf(props);
  const asks = field.placeholder ? translate(field.placeholder) : `请选择${label.label}`;
  // Files are removed one by one, and what opens something of its own has no value here.
  const mayEmpty = !fixed && !field.required && !field.lasts && field.kind !== 'files' && field.kind !== 'link';
  const clears = mayEmpty && !!words && !isEmpty(value);
  const row = (
    <FormRow {...label} noArrow={clears} onPress={fixed ? undefined : () => void (mayChange(props) && open())}>
      {words || (!fixed && <span className="text-mute">{asks}</span>)}
    </FormRow>
  );
  if (!clears) return row;
  return (
    <div className="flex items-end">
      {row}
      <button
        type="button"
        aria-label={`清除${label.label}`}
        onClick={() => mayChange(props) && onChange(emptied(value))}
        className="-mr-2 grid min-h-11 min-w-9 flex-none place-items-center active:opacity-60"
      >
        <X aria-hidden className="box-20 text-mute" />
      </button>
    </div>
  );
};
