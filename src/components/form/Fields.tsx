import { Switch } from 'antd-mobile';
import { type ReactNode, useId } from 'react';
import type { PickedPerson } from '@/api/people';
import { push } from '@/navigation/NavigationService';
import { pickFiles } from '@/platform/photos';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { FormRow, Label } from '../FormRow';
import { choose, pickDate, pickDay, pickDays, pickTime } from '../overlay/dialogs';
import { People } from '../People';
import { usePeoplePicker } from '../pickers/usePeoplePicker';
import { Boxes } from './Boxes';
import { atMost, type Field, type FieldGroup, isEmpty, visibleFields } from './fields';
import { MomentBox, MomentBoxes } from './MomentBox';
import { PhotoStrip } from './PhotoStrip';

interface FieldsProps<Draft> extends Pick<FieldGroup<Draft>, 'fields' | 'title' | 'boxes'> {
  draft: Draft;
  onChange: (name: string, value: unknown) => void;
  /** Shows the same description as a record. */
  readOnly?: boolean;
}

/** The rows of a form, by their description. With `readOnly` empty rows stay away and nothing opens. */
export function Fields<Draft extends object>({ fields, draft, onChange, readOnly, title, boxes }: FieldsProps<Draft>) {
  const values = draft as Record<string, unknown>;
  const shown = visibleFields(fields, draft).filter(
    ({ name, kind }) => !readOnly || !isEmpty(values[name]) || kind === 'custom' || kind === 'link',
  );
  const isBox = ({ kind }: Field<Draft>) => !!boxes && (kind === 'date' || kind === 'time');
  const drawField = (field: Field<Draft>) => (
    <FieldRow
      key={field.name}
      field={field}
      value={values[field.name]}
      draft={draft}
      fixed={readOnly || (typeof field.readOnly === 'function' ? field.readOnly(draft) : !!field.readOnly)}
      onChange={(value) => onChange(field.name, value)}
      title={title}
      boxed={isBox(field)}
    />
  );
  return (
    <>
      {boxes && <MomentBoxes>{shown.filter(isBox).map(drawField)}</MomentBoxes>}
      <div className="divide-y divide-line px-4">{shown.filter((field) => !isBox(field)).map(drawField)}</div>
    </>
  );
}

interface FieldRowProps<Draft> {
  field: Field<Draft>;
  // biome-ignore lint/suspicious/noExplicitAny: its type follows from the field's kind
  value: any;
  draft: Draft;
  fixed: boolean;
  onChange: (value: unknown) => void;
  /** The title of the card, which a large field needn't repeat. */
  title?: string;
  boxed: boolean;
}

interface BlockProps {
  label: string;
  required: boolean;
  /** The card's title says it already. */
  silent: boolean;
  children: ReactNode;
}

/** A label with what belongs to it underneath, for what is too large to stand beside it. */
const Block = ({ label, required, silent, children }: BlockProps) => (
  <div role="group" aria-label={label || undefined} className="flex flex-col gap-2 border-0 py-3">
    {label && !silent && <Label label={label} required={required} />}
    {children}
  </div>
);

/** What may be typed where not every character makes sense. */
const typable: Partial<Record<Field['kind'], RegExp>> = {
  phone: /^[\d+ -]*$/,
  number: /^-?\d*\.?\d*$/,
  amount: /^\d*(\.\d{0,2})?$/,
};
const keyboards: Partial<Record<Field['kind'], 'tel' | 'decimal'>> = {
  phone: 'tel',
  number: 'decimal',
  amount: 'decimal',
};

function FieldRow<Draft extends object>(props: FieldRowProps<Draft>) {
  const { field, value, draft, fixed, onChange, boxed } = props;
  const id = useId();
  const pickPeople = usePeoplePicker();
  const label = translate(field.label);
  const named = { label, required: !!field.required && !fixed };
  const block = { ...named, silent: field.label === props.title };
  const placeholder = field.placeholder && translate(field.placeholder);
  const mayChange = () => {
    const reason = field.blocked?.(draft);
    if (reason) ToastUtils.show(translate(reason));
    return !reason;
  };
  /** A row that shows the value, or asks for one, and opens what changes it. */
  const row = (words: ReactNode, open: () => unknown, hint = `请选择${label}`) => (
    <FormRow {...named} onPress={fixed ? undefined : () => void (mayChange() && open())}>
      {words || <span className="text-mute">{placeholder || hint}</span>}
    </FormRow>
  );
  const set = (picked: unknown) => picked !== undefined && onChange(picked);

  switch (field.kind) {
    case 'text':
    case 'phone':
    case 'number':
    case 'amount':
      if (fixed) return <FormRow {...named}>{`${value ?? ''}${field.unit ?? ''}`}</FormRow>;
      return (
        <label className="flex min-h-12 flex-wrap items-center gap-x-3" htmlFor={id}>
          <Label {...named} />
          <input
            id={id}
            inputMode={keyboards[field.kind]}
            maxLength={field.max}
            placeholder={placeholder || `请输入${label}`}
            value={value ?? ''}
            onChange={({ target }) => typable[field.kind]?.test(target.value) !== false && onChange(target.value)}
            className="type-15 min-h-11 min-w-0 flex-1 basis-[9em] bg-transparent text-right outline-none placeholder:text-mute"
          />
          {field.unit && <span className="type-13 text-soft">{field.unit}</span>}
        </label>
      );
    case 'memo':
      return (
        <Block {...block}>
          {fixed ? (
            <p className="type-15 break-words whitespace-pre-line">{value}</p>
          ) : (
            <>
              <textarea
                aria-label={label}
                rows={3}
                maxLength={field.max}
                placeholder={placeholder || `请输入${label}`}
                value={value ?? ''}
                onChange={({ target }) => onChange(target.value)}
                className="type-15 w-full resize-none bg-transparent outline-none placeholder:text-mute"
              />
              {field.max && (
                <p className="type-13 text-right text-mute">
                  {String(value ?? '').length}/{field.max}
                </p>
              )}
            </>
          )}
        </Block>
      );
    case 'switch':
      return (
        <FormRow {...named}>
          {fixed ? value ? '是' : '否' : <Switch aria-label={label} checked={!!value} onChange={onChange} />}
        </FormRow>
      );
    case 'choice': {
      const offered = typeof field.options === 'function' ? field.options(draft) : field.options;
      const options = offered.map((option) => ({ ...option, label: translate(option.label) }));
      const chosen = [value].flat().filter((each) => !isEmpty(each));
      const words = options.filter((option) => chosen.includes(option.value)).map((option) => option.label);
      if (fixed) return <FormRow {...named}>{words.join('、')}</FormRow>;
      if (field.look === 'sheet')
        return row(words.join('、'), async () =>
          set(
            await choose(
              options.map((option) => ({ text: option.label, value: option.value })),
              label,
            ),
          ),
        );
      return (
        <Block {...block}>
          <Boxes
            options={options}
            chosen={chosen}
            onPick={({ value: picked }) => {
              if (!('many' in field && field.many)) onChange(picked);
              else onChange(chosen.includes(picked) ? chosen.filter((each) => each !== picked) : [...chosen, picked]);
            }}
          />
        </Block>
      );
    }
    case 'date': {
      const { precision = 'day' } = field;
      const options = { title: label, value, min: field.min?.(draft), max: field.max?.(draft) };
      if (boxed)
        return (
          <MomentBox
            {...field}
            {...options}
            label={label}
            mayChange={mayChange}
            onChange={fixed ? undefined : onChange}
          />
        );
      return row(value, async () =>
        set(await (precision === 'day' ? pickDay(options) : pickDate({ ...options, precision }))),
      );
    }
    case 'time':
      if (boxed)
        return (
          <MomentBox label={label} value={value} time mayChange={mayChange} onChange={fixed ? undefined : onChange} />
        );
      return row(value, async () => set(await pickTime({ title: label, value })));
    case 'dateRange':
      return row(value?.length && `${value[0]} 至 ${value[1]}`, async () =>
        set(await pickDays({ title: label, value })),
      );
    case 'people': {
      const people = [value].flat().filter(Boolean) as PickedPerson[];
      if (!field.many)
        return row(people.map((person) => person.realName).join('、'), () =>
          pickPeople({ chosen: people }, ([person]) => onChange(person)),
        );
      return (
        <Block {...block}>
          <People
            people={people}
            ordered={field.ordered}
            addLabel={`添加${label}`}
            onAdd={fixed ? undefined : () => pickPeople({ many: true, chosen: people }, onChange)}
            onRemove={fixed ? undefined : (gone) => onChange(people.filter((person) => person.id !== gone.id))}
          />
        </Block>
      );
    }
    case 'department':
      return row(value?.text, () => push('FSDepartmentTree', { returnData: onChange }));
    case 'photos':
      return (
        <Block {...block}>
          <PhotoStrip
            photos={value ?? []}
            max={field.max}
            source={field.source}
            video={field.video}
            label={label || undefined}
            onChange={fixed ? undefined : onChange}
          />
        </Block>
      );
    case 'files': {
      const files = (value ?? []) as File[];
      return (
        <>
          {row(files.length && `${files.length} 个文件`, async () => {
            const added = await pickFiles({ from: 'album', many: true, accept: '*/*' });
            if (added.length) onChange(atMost([...files, ...added], field.max));
          })}
          {files.map((file, index) => (
            <FormRow
              key={`${file.name}${index}`}
              label={file.name}
              spoken={`移除 ${file.name}`}
              onPress={fixed ? undefined : () => onChange(files.filter((_, place) => place !== index))}
            >
              {!fixed && <span className="text-alert">移除</span>}
            </FormRow>
          ))}
        </>
      );
    }
    case 'signature':
      return row(value && '已签名', () => push('SignatureCapture', { callback: onChange }), '请签名');
    case 'link': {
      const words = field.text(draft);
      return fixed && !words ? null : row(words, () => field.open(draft, onChange));
    }
    case 'custom':
      return <div className="py-3">{field.draw(draft, onChange, fixed)}</div>;
  }
}
