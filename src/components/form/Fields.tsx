import { Switch } from 'antd-mobile';
import { useId } from 'react';
import { push } from '@/navigation/NavigationService';
import { pickFiles } from '@/platform/photos';
import { translate } from '@/translations';
import { FormRow } from '../FormRow';
import { choose, type DatePrecision, pickDate } from '../overlay/dialogs';
import { People } from '../People';
import { usePeoplePicker } from '../pickers/usePeoplePicker';
import { type Field, isEmpty, type Option, type PickedPerson, visibleFields } from './fields';
import { PhotoStrip } from './PhotoStrip';

interface FieldsProps<Draft> {
  fields: Field<Draft>[];
  draft: Draft;
  onChange: (name: string, value: unknown) => void;
  /** Shows the same description as a record. */
  readOnly?: boolean;
}

/** The rows of a form, by their description. With `readOnly` empty rows stay away and nothing opens. */
export function Fields<Draft extends object>({ fields, draft, onChange, readOnly }: FieldsProps<Draft>) {
  const values = draft as Record<string, unknown>;
  return (
    <div className="divide-y divide-line px-4">
      {visibleFields(fields, draft).map((field) => {
        const fixed = readOnly || (typeof field.readOnly === 'function' ? field.readOnly(draft) : !!field.readOnly);
        if (readOnly && isEmpty(values[field.name]) && field.kind !== 'custom' && field.kind !== 'link') return null;
        return (
          <FieldRow
            key={field.name}
            field={field}
            value={values[field.name]}
            draft={draft}
            fixed={fixed}
            onChange={(value) => onChange(field.name, value)}
          />
        );
      })}
    </div>
  );
}

interface FieldRowProps<Draft> {
  field: Field<Draft>;
  // biome-ignore lint/suspicious/noExplicitAny: its type follows from the field's kind
  value: any;
  draft: Draft;
  fixed: boolean;
  onChange: (value: unknown) => void;
}

const Hint = ({ children }: { children?: string }) => <span className="text-mute">{children}</span>;

function FieldRow<Draft extends object>({ field, value, draft, fixed, onChange }: FieldRowProps<Draft>) {
  const id = useId();
  const pickPeople = usePeoplePicker();
  const label = translate(field.label);
  const required = !!field.required && !fixed;
  const pleaseChoose = field.placeholder || `请选择${label}`;
  const row = { label, required };

  switch (field.kind) {
    case 'text':
    case 'phone':
    case 'number':
    case 'amount': {
      if (fixed) return <FormRow {...row}>{`${value ?? ''}${field.unit ?? ''}`}</FormRow>;
      const mode = { text: 'text', phone: 'tel', number: 'decimal', amount: 'decimal' } as const;
      return (
        <label className="flex min-h-12 flex-wrap items-center gap-x-3" htmlFor={id}>
          <span className="type-15 flex-none text-soft">
            {label}
            {required && <span className="text-alert"> *</span>}
          </span>
          <input
            id={id}
            inputMode={mode[field.kind]}
            maxLength={field.max}
            placeholder={field.placeholder || `请输入${label}`}
            value={value ?? ''}
            onChange={({ target }) =>
              onChange(field.kind === 'text' || /^[\d.+-]*$/.test(target.value) ? target.value : value)
            }
            className="type-15 min-h-11 min-w-0 flex-1 basis-[9em] bg-transparent text-right outline-none"
          />
          {field.unit && <span className="type-13 text-soft">{field.unit}</span>}
        </label>
      );
    }
    case 'memo':
      return (
        <div className="py-3">
          <label htmlFor={id} className="type-15 text-soft">
            {label}
            {required && <span className="text-alert"> *</span>}
          </label>
          {fixed ? (
            <p className="type-15 mt-1 break-words whitespace-pre-line">{value}</p>
          ) : (
            <>
              <textarea
                id={id}
                rows={3}
                maxLength={field.max ?? 200}
                placeholder={field.placeholder || `请输入${label}`}
                value={value ?? ''}
                onChange={({ target }) => onChange(target.value)}
                className="type-15 mt-1 w-full resize-none bg-transparent outline-none"
              />
              <p className="type-13 text-right text-mute">
                {String(value ?? '').length}/{field.max ?? 200}
              </p>
            </>
          )}
        </div>
      );
    case 'switch':
      return (
        <FormRow {...row}>
          {fixed ? value ? '是' : '否' : <Switch aria-label={label} checked={!!value} onChange={onChange} />}
        </FormRow>
      );
    case 'choice': {
      const options = typeof field.options === 'function' ? field.options(draft) : field.options;
      const chosen = [value].flat().filter((each) => !isEmpty(each));
      const words = options.filter((option) => chosen.includes(option.value)).map((option) => option.label);
      if (fixed) return <FormRow {...row}>{words.join('、')}</FormRow>;
      const toggle = (option: Option) => {
        if (!field.many) return onChange(option.value);
        onChange(
          chosen.includes(option.value) ? chosen.filter((each) => each !== option.value) : [...chosen, option.value],
        );
      };
      if (field.look === 'sheet')
        return (
          <FormRow
            {...row}
            onPress={async () => {
              const option = await choose(
                options.map((each) => ({ text: each.label, value: each })),
                label,
              );
              if (option) toggle(option);
            }}
          >
            {words.join('、') || <Hint>{pleaseChoose}</Hint>}
          </FormRow>
        );
      return (
        <fieldset className="py-3">
          <legend className="type-15 float-left mb-2 w-full text-soft">
            {label}
            {required && <span className="text-alert"> *</span>}
          </legend>
          <Boxes options={options} chosen={chosen} onPick={toggle} />
        </fieldset>
      );
    }
    case 'date':
    case 'time': {
      const precision: DatePrecision = field.kind === 'time' ? 'minute' : (field.precision ?? 'day');
      const open = async () => {
        const today = new Date().toLocaleDateString('sv');
        const picked = await pickDate({
          title: label,
          precision,
          value: field.kind === 'time' && value ? `${today} ${value}` : value,
          ...(field.kind === 'date' && { min: field.min?.(draft), max: field.max?.(draft) }),
        });
        if (picked) onChange(field.kind === 'time' ? picked.slice(11) : picked);
      };
      return (
        <FormRow {...row} onPress={fixed ? undefined : open}>
          {value || <Hint>{pleaseChoose}</Hint>}
        </FormRow>
      );
    }
    case 'dateRange': {
      const [from, to] = (value ?? []) as (string | undefined)[];
      const pick = async (place: 0 | 1) => {
        const picked = await pickDate({ title: place ? '结束日期' : '开始日期', value: (place ? to : from) ?? from });
        if (!picked) return;
        const next = place ? [from ?? picked, picked] : [picked, to ?? picked];
        onChange(next[0]! <= next[1]! ? next : [picked, picked]);
      };
      if (fixed) return <FormRow {...row}>{from && `${from} 至 ${to}`}</FormRow>;
      return (
        <FormRow {...row}>
          {([0, 1] as const).map((place) => (
            <button key={place} type="button" onClick={() => pick(place)} className="min-h-9 rounded-s bg-page px-3">
              {(place ? to : from) || <Hint>{place ? '结束日期' : '开始日期'}</Hint>}
            </button>
          ))}
        </FormRow>
      );
    }
    case 'people': {
      const people = [value].flat().filter(Boolean) as PickedPerson[];
      if (fixed || !field.many)
        return (
          <FormRow
            {...row}
            onPress={fixed ? undefined : () => pickPeople({ chosen: people }, ([person]) => onChange(person))}
          >
            {people.length ? people.map((person) => person.realName).join('、') : <Hint>{pleaseChoose}</Hint>}
          </FormRow>
        );
      return (
        <div className="flex flex-col gap-2 py-3">
          <span className="type-15 text-soft">
            {label}
            {required && <span className="text-alert"> *</span>}
          </span>
          <People
            people={people}
            addLabel={`添加${label}`}
            onAdd={() => pickPeople({ many: true, chosen: people }, onChange)}
            onRemove={(gone) => onChange(people.filter((person) => person.id !== gone.id))}
          />
        </div>
      );
    }
    case 'department':
      return (
        <FormRow {...row} onPress={fixed ? undefined : () => void push('FSDepartmentTree', { returnData: onChange })}>
          {value?.text || <Hint>{pleaseChoose}</Hint>}
        </FormRow>
      );
    case 'photos':
      return (
        <div className="flex flex-col gap-2 py-3">
          <span className="type-15 text-soft">
            {label}
            {required && <span className="text-alert"> *</span>}
          </span>
          <PhotoStrip
            photos={value ?? []}
            max={field.max}
            source={field.source}
            label={label}
            onChange={fixed ? undefined : onChange}
          />
        </div>
      );
    case 'files': {
      const files = (value ?? []) as File[];
      const add = async () => {
        const added = await pickFiles({ from: 'album', many: true, accept: '*/*' });
        if (added.length) onChange([...files, ...added].slice(0, field.max ?? 9));
      };
      return (
        <div className="py-1">
          <FormRow {...row} onPress={fixed ? undefined : add}>
            {files.length ? `${files.length} 个文件` : <Hint>{pleaseChoose}</Hint>}
          </FormRow>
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
        </div>
      );
    }
    case 'signature':
      return (
        <FormRow {...row} onPress={fixed ? undefined : () => void push('SignatureCapture', { callback: onChange })}>
          {value ? '已签名' : <Hint>{field.placeholder || '请签名'}</Hint>}
        </FormRow>
      );
    case 'link': {
      const words = field.text(draft);
      if (fixed && !words) return null;
      return (
        <FormRow {...row} onPress={fixed ? undefined : () => field.open(draft, onChange)}>
          {words || <Hint>{pleaseChoose}</Hint>}
        </FormRow>
      );
    }
    case 'custom':
      return <div className="py-3">{field.draw(value, onChange, draft, fixed)}</div>;
  }
}

interface BoxesProps {
  options: Option[];
  chosen: readonly unknown[];
  onPick: (option: Option) => void;
}

/** Choices that stand open: the chosen one is ringed. */
export const Boxes = ({ options, chosen, onPick }: BoxesProps) => (
  <div className="clear-both grid grid-cols-[repeat(auto-fit,minmax(calc(92px*var(--font-scale)),1fr))] gap-2">
    {options.map((option) => {
      const on = chosen.includes(option.value);
      return (
        <button
          key={option.value}
          type="button"
          aria-pressed={on}
          disabled={option.disabled}
          onClick={() => onPick(option)}
          className={`min-h-12 rounded-m px-3 py-2 text-left disabled:opacity-50 ${on ? 'bg-picked text-link ring-2 ring-select ring-inset' : 'bg-page'}`}
        >
          <span className="type-15 block font-semibold">{option.label}</span>
          {option.note && <span className="type-13 block text-soft">{option.note}</span>}
        </button>
      );
    })}
  </div>
);
