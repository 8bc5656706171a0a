import { Switch } from 'antd-mobile';
import { useAsk } from '@/navigation/answers';
import type { RouteName } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import type { PickedPerson } from '@/utils/people';
import { FormRow } from '../FormRow';
import { pickDate, pickDays, pickTime } from '../overlay/dialogs';
import { People } from '../People';
import { usePeoplePicker } from '../pickers/usePeoplePicker';
import { ChoiceField, RecordField } from './ChoiceField';
import { FilesField, PhotosField } from './FileFields';
import { isFixed, oddity, storedLines, visibleFields } from './faults';
import { type Field, isEmpty } from './fields';
import { Marked } from './Marked';
import { MomentBox, MomentBoxes } from './MomentBox';
import { Block, type FieldProps, type FieldsProps, labelOf, mayChange, PickRow } from './parts';
import { pickRegion } from './RegionSheet';
import { RowsField } from './RowsField';
import { FigureBox, MemoField, TextField } from './TextField';
import type { TypedKind } from './typing';

/** The rows of a form, by their description. With `readOnly` empty rows stay away and nothing opens. */
export function Fields<Draft extends object>(props: FieldsProps<Draft>) {
  const { fields, draft, onChange, hold, fault, stored = [], readOnly, title, boxes, path = '' } = props;
  const values = draft as Record<string, unknown>;
  const shown = visibleFields(fields, draft).filter(
    ({ name, kind }) => !readOnly || !isEmpty(values[name]) || kind === 'custom' || kind === 'link',
  );
  const boxKinds: Field['kind'][] = boxes === 'figures' ? ['number', 'amount', 'count'] : ['date', 'time'];
  const isBox = ({ kind }: Field<Draft>) => !!boxes && boxKinds.includes(kind);
  const drawField = (field: Field<Draft>) => {
    const wrong = fault?.field === field.name ? fault : undefined;
    const boxed = isBox(field);
    const lines = storedLines(stored, field.name);
    const drawn: FieldProps = {
      field: field as Field,
      value: values[field.name],
      draft,
      fixed: !!readOnly || isFixed(field, draft),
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
      stored: lines,
      path: `${path}/${field.name}`,
      inner: (inside) => <Fields {...inside} hold={hold} stored={lines} />,
    };
    return (
      <Marked
        key={field.name}
        fault={wrong?.line === undefined ? wrong : undefined}
        typed={drawn.fixed ? undefined : oddity(field, draft, stored)}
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
  return (
    <>
      {boxes && <MomentBoxes>{shown.filter(isBox).map(drawField)}</MomentBoxes>}
      <div className="divide-y divide-line px-4">{shown.filter((field) => !isBox(field)).map(drawField)}</div>
    </>
  );
}

const { valueWords } = DateUtils;

const boundsOf = ({ field, draft }: FieldProps<'date' | 'time'>) => ({
  min: field.min?.(draft),
  max: field.max?.(draft),
});

const BoxedMoment = (props: FieldProps<'date' | 'time'>) => {
  const { field, value, fixed, onChange } = props;
  const box = {
    ...boundsOf(props),
    ...labelOf(props),
    ...{ value, mayChange: () => mayChange(props), onChange: fixed ? undefined : onChange },
  };
  if (field.kind === 'time') return <MomentBox {...box} time likely={field.likely?.(props.draft)} />;
  return <MomentBox {...box} precision={field.precision} halves={field.halves} />;
};

/** Each kind of field. What takes more than a few lines has a file of its own. */
function FieldRow(props: FieldProps) {
  const { field, value, draft, fixed, onChange } = props;
  const { label, required } = labelOf(props);
  /** The same, with the field known by its kind. */
  const of = <Kind extends Field['kind']>(known: Extract<Field, { kind: Kind }>) => ({ ...props, field: known });
  const set = (picked: unknown) => picked !== undefined && onChange(picked);
  const take = (next: unknown, byItself?: boolean) => onChange(next, { byItself });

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
      return <RecordField {...of(field)} />;
    case 'date': {
      const { precision } = field;
      const open = async () => set(await pickDate({ title: label, value, ...boundsOf(of(field)), precision }));
      return <PickRow {...props} words={value && valueWords(value)} open={open} />;
    }
    case 'time': {
      const open = async () =>
        set(await pickTime({ title: label, value: value || field.likely?.(draft), ...boundsOf(of(field)) }));
      return <PickRow {...props} words={value} open={open} />;
    }
    case 'dateRange':
      return (
        <PickRow
          {...props}
          words={value && DateUtils.daysWords(...value)}
          open={async () => set(await pickDays({ title: label, value }))}
        />
      );
    case 'region': {
      const open = async () => set(await pickRegion({ title: label, value, towns: field.towns, cities: field.cities }));
      return <PickRow {...props} words={value?.join(' ')} open={open} />;
    }
    case 'people':
      return <PeopleField {...of(field)} />;
    case 'department':
      return <DepartmentField {...of(field)} />;
    case 'photos':
      return <PhotosField {...of(field)} />;
    case 'files':
      return <FilesField {...of(field)} />;
    case 'signature':
      return <SignatureField {...of(field)} />;
    case 'rows':
      return <RowsField {...of(field)} />;
    case 'answer':
      return <AnswerField {...of(field)} />;
    case 'link': {
      const words = field.text(draft);
      return fixed && !words ? null : <PickRow {...props} words={words} open={() => field.open(draft, take)} />;
    }
    case 'custom':
      return <div className="py-3">{field.draw(draft, take, fixed)}</div>;
  }
}

function SignatureField(props: FieldProps<'signature'>) {
  const sign = useAsk('SignatureCapture', props.onChange, props.path);
  return <PickRow {...props} words={props.value && '已签名'} hint="请签名" open={() => sign()} />;
}

function DepartmentField(props: FieldProps<'department'>) {
  const ask = useAsk('FSDepartmentTree', props.onChange, props.path);
  return <PickRow {...props} words={props.value?.text} open={() => ask()} />;
}

function PeopleField(props: FieldProps<'people'>) {
  const { field, value, fixed, onChange, path } = props;
  const take = (people: PickedPerson[]) => onChange(field.many ? people : people[0]);
  const pickPeople = usePeoplePicker(take, { field: path, from: field.from });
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

/** What another screen answered. */
function AnswerField(props: FieldProps<'answer'>) {
  const { field, value, draft, onChange, path } = props;
  const ask = useAsk(field.route as RouteName, onChange as never, path) as (params?: object) => void;
  return (
    <PickRow
      {...props}
      words={isEmpty(value) ? undefined : field.text(value as never)}
      open={() => ask(field.params?.(draft))}
    />
  );
}
