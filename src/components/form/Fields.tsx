/*
 * Draws a form from a list of field descriptions and a draft that the caller holds. Fields chooses
 * what is visible and bundles value, fault and change handler into one set of props per field.
 * FieldRow then picks the control by kind, while moments or figures can stand apart as boxes. Each
 * change goes up through the caller's `onChange`, along with a function that works out what else
 * in the draft changes with it.
 */
import { Switch } from 'antd-mobile';
import { isEmpty } from '@/utils/isEmpty';
import type { PickedPerson } from '@/utils/people';
import { FormRow } from '../FormRow';
import { People } from '../People';
import { usePeoplePicker } from '../pickers/usePeoplePicker';
import { ChoiceField } from './ChoiceField';
import { FilesField, PhotosField } from './FileFields';
import { isFixed, oddity, untypedLines, visibleFields } from './faults';
import type { Field } from './fields';
import { Marked } from './Marked';
import { MomentBox, MomentBoxes } from './MomentBox';
import { Block, type FieldProps, type FieldsProps, labelOf, mayChange, PickRow } from './parts';
import { Asked, pickedOn } from './pickedOn';
import { chosenWords, pickValue } from './pickValue';
import { RowsField } from './RowsField';
import { FigureBox, MemoField, TextField } from './TextField';
import type { TypedKind } from './typing';

/** The rows of a form, by their description. With `readOnly` empty rows stay away and nothing opens. */
export function Fields<Draft extends object>(props: FieldsProps<Draft>) {
  const { fields, draft, onChange, hold = () => {}, fault, untyped = {}, readOnly, title, boxes, path = '' } = props;
  const values = draft as Record<string, unknown>;
  // Custom and link fields stay even when read-only and empty, because they draw from the draft
  // and their own value says little about them. A fixed link without words is dropped later, in
  // FieldRow.
  const shown = visibleFields(fields, draft).filter(
    ({ name, kind }) => !readOnly || !isEmpty(values[name]) || kind === 'custom' || kind === 'link',
  );
  // Any `boxes` other than 'figures' means dates and times. Without `boxes` no field counts as a
  // box, and all of them become rows.
  const boxKinds: Field['kind'][] = boxes === 'figures' ? ['number', 'amount', 'count'] : ['date', 'time'];
  const isBox = ({ kind }: Field<Draft>) => !!boxes && boxKinds.includes(kind);
  const drawField = (field: Field<Draft>) => {
    const wrong = fault?.field === field.name ? fault : undefined;
    const boxed = isBox(field);
    const lines = untypedLines(untyped, field.name);
    const drawn: FieldProps = {
      field: field as Field,
      value: values[field.name],
      draft,
      fixed: !!readOnly || isFixed(field, draft),
      // `also` is laid over `fill`, so it wins where both set the same key: `{ a: 1 }` from the
      // control and `{ a: 2 }` from `also` give 2. The caller runs this function and supplies
      // `next` and `now`; a null `next` reaches `also` as undefined.
      onChange: (value, { option, fill, byItself } = {}) =>
        onChange(
          field.name,
          value,
          (next, now) => ({ ...fill, ...field.also?.(next ?? undefined, now, option) }) as Partial<Draft>,
          byItself,
        ),
      hold,
      title,
      fault: wrong,
      untyped: lines,
      path: `${path}/${field.name}`,
      // `inside` is spread first, so this field's own `hold` and untyped lines win over what it
      // brings.
      inner: (inside) => <Fields {...inside} hold={hold} untyped={lines} />,
    };
    return (
      <Marked
        key={field.name}
        fault={wrong?.line === undefined ? wrong : undefined}
        typed={drawn.fixed ? undefined : oddity(field, draft, untyped)}
        boxed={boxed}
      >
        {!boxed ? (
          <FieldRow {...drawn} />
        ) : boxes === 'figures' ? (
          <FigureBox {...(drawn as FieldProps<TypedKind>)} />
        ) : (
          <BoxedMoment {...(drawn as FieldProps<'date' | 'time'>)} />
        )}
      </Marked>
    );
  };
  // Boxes come before the rows, wherever their fields stand in the list. Within each group the
  // order of `fields` is kept.
  return (
    <>
      {boxes && <MomentBoxes>{shown.filter(isBox).map(drawField)}</MomentBoxes>}
      <div className="divide-y divide-line px-4">{shown.filter((field) => !isBox(field)).map(drawField)}</div>
    </>
  );
}

const BoxedMoment = (props: FieldProps<'date' | 'time'>) => {
  const { field, value, draft, fixed, onChange } = props;
  // Only a date has these. For a time both are undefined, so it is asked for as it stands and
  // never counts as exact to the minute.
  const { halves, precision } = field.kind === 'date' ? field : {};
  const box = { ...labelOf(props), value, halves, mayChange: () => mayChange(props) };
  // Where the halves of the day stand under it, only the day is chosen here.
  const asked = halves ? ({ ...field, precision: 'day' } as typeof field) : field;
  const pick = () => pickValue(asked, value, draft) as Promise<string | undefined>;
  return <MomentBox {...box} exact={precision === 'minute'} pick={pick} onChange={fixed ? undefined : onChange} />;
};

/**
 * Made once, outside the components, so that Asked gets the same object on each render.
 */
const department = pickedOn('FSDepartmentTree', { text: ({ text }) => text });

/** Each kind of field. What takes more than a few lines has a file of its own. */
function FieldRow(props: FieldProps) {
  const { field, value, draft, fixed, onChange, path } = props;
  const { label, required } = labelOf(props);
  /** The same, with the field known by its kind. */
  const of = <Kind extends Field['kind']>(known: Extract<Field, { kind: Kind }>) => ({ ...props, field: known });
  const take = (next: unknown, byItself?: boolean) => onChange(next, { byItself });

  // There is no default, so a new kind of field needs a case of its own here.
  switch (field.kind) {
    case 'text':
    case 'phone':
    case 'number':
    case 'amount':
    case 'count':
      return <TextField {...of(field)} />;
    case 'memo':
      return <MemoField {...of(field)} />;
    case 'switch':
      return (
        <FormRow label={label} required={required}>
          {fixed ? value ? '是' : '否' : <Switch aria-label={label} checked={!!value} onChange={onChange} />}
        </FormRow>
      );
    case 'choice':
      return <ChoiceField {...of(field)} />;
    case 'record':
    case 'date':
    case 'time':
    case 'dateRange':
    case 'region': {
      // Undefined from `pickValue` leaves the value alone; anything else, null included, is
      // written to the draft.
      const open = async () => {
        const picked = await pickValue(field, value, draft);
        if (picked !== undefined) onChange(picked);
      };
      return <PickRow {...props} words={isEmpty(value) ? undefined : chosenWords(field, value)} open={open} />;
    }
    case 'people':
      return <PeopleField {...of(field)} />;
    case 'answer':
    case 'department': {
      // An answer field is its own description of what to ask and how to word it, while a
      // department field borrows the shared one. From here on both take the same way.
      const on = field.kind === 'answer' ? field : department;
      const words = isEmpty(value) ? undefined : on.text(value as never);
      const draw = (open: () => void) => <PickRow {...props} words={words} open={open} />;
      return <Asked on={on} of={draft} path={path} onAnswer={onChange} draw={draw} />;
    }
    case 'photos':
      return <PhotosField {...of(field)} />;
    case 'files':
      return <FilesField {...of(field)} />;
    case 'rows':
      return <RowsField {...of(field)} />;
    case 'link': {
      const words = field.text(draft);
      // Fields lets links through when read-only, so this is where a fixed one without words
      // disappears.
      return fixed && !words ? null : <PickRow {...props} words={words} open={() => field.open(draft, take)} />;
    }
    // `draw` is told whether the field is fixed and has to heed that itself, since `take` still
    // works then.
    case 'custom':
      return <div className="py-3">{field.draw(draft, take, fixed)}</div>;
  }
}

function PeopleField(props: FieldProps<'people'>) {
  const { field, value, fixed, onChange, path } = props;
  // An empty choice gives a single field undefined and a `many` field an empty list.
  const take = (people: PickedPerson[]) => onChange(field.many ? people : people[0]);
  // The picker is given the whole path, not just the name, so fields of the same name under
  // different parents stay apart.
  const pickPeople = usePeoplePicker(take, { field: path, from: field.from });
  // One person, a list and nothing at all become a list here, so both ways of drawing can rely on
  // one.
  const people = [value].flat().filter(Boolean) as PickedPerson[];
  if (!field.many)
    return (
      <PickRow
        {...props}
        words={people.map((person) => person.realName).join('、')}
        open={() => pickPeople({ chosen: people })}
      />
    );
  return (
    <Block {...props}>
      <People
        people={people}
        ordered={field.ordered}
        addLabel={`添加${labelOf(props).label}`}
        onAdd={fixed ? undefined : () => pickPeople({ many: true, chosen: people })}
        onRemove={fixed ? undefined : (gone) => onChange(people.filter((person) => person.id !== gone.id))}
      />
    </Block>
  );
}
