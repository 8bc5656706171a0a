import { useRef, useState } from 'react';
import { Reason } from '../Reason';
import type { OverlayProps } from './overlay';
import { Question, type QuestionWords } from './Question';

export interface TextOptions extends QuestionWords {
  placeholder?: string;
  initial?: string;
  max?: number;
  /** Where a figure is asked for. */
  keyboard?: 'decimal';
  /** What is said where nothing was written; without it the text may stay empty. */
  required?: string;
  /** Ready-made texts; a press takes one over, to be changed or sent as it is. */
  choices?: readonly string[];
  /** Hears every change, for a caller who keeps what was typed when the user gives up. */
  onChange?: (text: string) => void;
}

/** A question that is answered in words. */
export const TextQuestion = (props: OverlayProps<string> & TextOptions & { title: string }) => {
  const {
    answer,
    title,
    placeholder,
    initial = '',
    max = 200,
    keyboard,
    required,
    choices = [],
    onChange,
    ...words
  } = props;
  const [text, setText] = useState(initial);
  const [fault, setFault] = useState('');
  const field = useRef<HTMLTextAreaElement>(null);
  const change = (next: string) => {
    setText(next);
    setFault('');
    onChange?.(next);
  };
  const send = () => {
    if (!required || text.trim()) return answer(text.trim());
    setFault(required);
    field.current?.focus();
  };
  return (
    <Question {...words} title={title} onYes={send}>
      {choices.length > 0 && (
        <div className="mt-4 flex flex-wrap gap-2">
          {choices.map((choice) => (
            <button
              key={choice}
              type="button"
              aria-pressed={text === choice}
              onClick={() => change(choice)}
              className={`type-15 min-h-11 rounded-m px-3 py-2 text-left ${text === choice ? 'bg-picked font-semibold text-link ring-2 ring-select ring-inset' : 'bg-page'}`}
            >
              {choice}
            </button>
          ))}
        </div>
      )}
      <label
        className={`mt-4 block rounded-m p-3 ring-inset focus-within:bg-card focus-within:ring-2 focus-within:ring-select ${fault ? 'bg-alert-pale' : 'bg-page'}`}
      >
        <textarea
          ref={field}
          aria-label={title}
          aria-invalid={!!fault}
          // biome-ignore lint/a11y/noAutofocus: writing is what this question is for
          autoFocus={!choices.length}
          rows={keyboard ? 1 : 2}
          inputMode={keyboard}
          maxLength={max}
          placeholder={placeholder}
          value={text}
          onChange={({ target }) => change(target.value)}
          className={`field-sizing-content max-h-[8lh] w-full resize-none bg-transparent outline-none placeholder:text-mute ${keyboard ? 'type-22' : 'type-17 min-h-[2lh]'}`}
        />
        {!keyboard && (
          <span className="type-13 block text-right text-mute">
            {text.length}/{max}
          </span>
        )}
      </label>
      {fault && <Reason className="mt-2">{fault}</Reason>}
    </Question>
  );
};
