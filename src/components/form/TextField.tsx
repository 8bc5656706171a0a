/*
 * Draws the typed fields of a form: a single line with optional suggestions, a large figure box
 * and a text area with a counter. None of them holds the value itself; it comes in through props
 * and each keystroke goes out through onChange, with the single line and the figure passing
 * through asKept first. The single line also remembers what was typed since it got the focus, and
 * that alone opens the suggestions. These wait for a pause in typing, ask, and hand a pick back
 * together with values for other fields.
 */
import { useEffect, useId, useState } from 'react';
import { translate } from '@/translations';
import { afterPress } from '@/utils/afterPress';
import { FormRow, Label } from '../FormRow';
import { useShiftGuard } from '../useShiftGuard';
import type { Suggestion } from './fields';
import { Block, type FieldProps, labelOf } from './parts';
import { asKept, type TypedKind, typing } from './typing';

/** One line to type in. */
export function TextField(props: FieldProps<TypedKind>) {
  const { field, value, draft, fixed, onChange } = props;
  const id = useId();
  // Kept apart from the value, so that a field which arrives already filled doesn't ask for
  // suggestions. An empty string means that no list is drawn.
  const [typed, setTyped] = useState('');
  const label = labelOf(props);
  // Comes after the hooks, so that their order stays the same when a field becomes fixed or free
  // again. A missing value leaves just the unit.
  if (fixed) return <FormRow {...label}>{`${value ?? ''}${field.unit ?? ''}`}</FormRow>;
  const suggest = field.kind === 'text' ? field.suggest : undefined;
  return (
    <>
      {/* With large letters the value stands under its label, and then wants air around both. */}
      <label className="flex min-h-12 flex-wrap items-center gap-x-3 py-[calc(8px*(var(--font-scale)-1))]" htmlFor={id}>
        <Label {...label} />
        <span className="flex min-w-0 flex-1 basis-[9em] flex-wrap items-center justify-end gap-x-3">
          <input
            id={id}
            autoCapitalize="none"
            inputMode={field.kind === 'text' ? field.keyboard : typing[field.kind].keyboard}
            maxLength={field.max}
            placeholder={field.placeholder ? translate(field.placeholder) : `请输入${label.label}`}
            value={value ?? ''}
            onChange={({ target }) => {
              onChange(asKept(field.kind, target.value));
              // Trimmed for the search only. Blanks alone give an empty string and close the list,
              // and a trailing space doesn't start another request.
              setTyped(target.value.trim());
            }}
            // Not before the next press has counted: the rows below move up then, and would slip away under the finger.
            onBlur={() => addEventListener('click', () => setTyped(''), { once: true })}
            className="type-15 min-h-11 min-w-0 flex-1 basis-[7em] bg-transparent text-right outline-none placeholder:text-mute"
          />
          {field.unit && <span className="type-13 text-soft">{field.unit}</span>}
        </span>
      </label>
      {suggest && typed && (
        <Suggestions
          typed={typed}
          ask={() => suggest(typed, draft)}
          onPick={({ text, fill }) => {
            // Closes the list at once. Setting the text from here doesn't fire the input's own
            // change event, so the picked text isn't searched for in turn.
            setTyped('');
            onChange(text, { fill });
          }}
        />
      )}
    </>
  );
}

/** A figure as a box of its own, large. */
export function FigureBox(props: FieldProps<TypedKind>) {
  // A fixed figure keeps its input and merely makes it read-only, where the other two fields draw
  // plain text instead.
  const { field, value, fixed, onChange } = props;
  const { label, required } = labelOf(props);
  return (
    <label className="block rounded-m bg-page p-3 focus-within:bg-card focus-within:ring-2 focus-within:ring-select focus-within:ring-inset">
      <span className="type-13 block text-soft">
        {label}
        {required && <span className="text-alert"> *</span>}
      </span>
      <span className="flex items-baseline gap-1">
        <input
          inputMode={typing[field.kind].keyboard}
          readOnly={fixed}
          placeholder="0"
          value={value ?? ''}
          onChange={({ target }) => onChange(asKept(field.kind, target.value))}
          className="type-28 field-sizing-content max-w-full min-w-[1ch] bg-transparent leading-tight font-semibold outline-none placeholder:font-normal placeholder:text-mute"
        />
        <span className="type-13 text-soft">{field.unit}</span>
      </span>
    </label>
  );
}

/**
 * Milliseconds without a keystroke before a request goes out.
 */
const PAUSE = 300;

interface SuggestionsProps {
  typed: string;
  ask: () => Promise<Suggestion[]>;
  onPick: (suggestion: Suggestion) => void;
}

/**
 * Text and note together, since two suggestions may share the text and differ in the note.
 */
const keyOf = ({ text, note }: Suggestion) => `${text} ${note}`;

/** What the server proposes for what is typed. Without an answer one simply types on. */
const Suggestions = ({ typed, ask, onPick }: SuggestionsProps) => {
  // Isn't emptied when the text changes: the earlier suggestions stay in place until the next
  // answer replaces them.
  const [found, setFound] = useState<Suggestion[]>([]);
  const box = useShiftGuard(found, keyOf, { always: true });
  // Depends on the typed text alone, because ask is a new function on every render and would
  // restart the timer each time. Typing "a" and 100 ms later "ab" clears the first timer, so only
  // "ab" is asked for, 300 ms after it was typed.
  useEffect(() => {
    let wanted = true;
    const asking = setTimeout(async () => {
      // A failed request counts as no suggestions, which also clears those of the text before.
      const next = await ask().catch(() => []);
      await afterPress();
      // Checked after both waits, so an answer is dropped if the text has changed or the list has
      // gone during either of them.
      if (wanted) setFound(next);
    }, PAUSE);
    // Clearing the timer stops a request that hasn't started; the flag deals with one already on
    // its way.
    return () => {
      wanted = false;
      clearTimeout(asking);
    };
  }, [typed]);
  return (
    <div ref={box}>
      {found.map((suggestion) => (
        <button
          key={keyOf(suggestion)}
          type="button"
          // The field keeps the focus, and so the keyboard and this list, until the press has counted.
          onPointerDown={(event) => event.preventDefault()}
          onMouseDown={(event) => event.preventDefault()}
          onClick={() => onPick(suggestion)}
          className="type-15 my-1 block min-h-11 w-full rounded-m bg-page px-3 py-2 text-left active:opacity-60"
        >
          {suggestion.text}
          {suggestion.note && <span className="type-13 block text-soft">{suggestion.note}</span>}
        </button>
      ))}
    </div>
  );
};

/** Several lines to write in. */
export const MemoField = (props: FieldProps<'memo'>) => {
  // The text goes out exactly as written, with its blanks and line breaks, and a fixed memo shows
  // those breaks too. The counter appears only where there is a maximum, and a missing value
  // counts as 0.
  const { field, value, fixed, onChange } = props;
  const { label } = labelOf(props);
  return (
    <Block {...props}>
      {fixed ? (
        <p className="type-15 break-words whitespace-pre-line">{value}</p>
      ) : (
        <>
          <textarea
            aria-label={label}
            rows={3}
            maxLength={field.max}
            placeholder={field.placeholder ? translate(field.placeholder) : `请输入${label}`}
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
};
