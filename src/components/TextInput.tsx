import { Eye, EyeOff, type LucideIcon, X } from 'lucide-react';
import { type InputHTMLAttributes, type ReactNode, type Ref, useRef, useState } from 'react';
import { mobile } from '@/utils/mobile';

interface TextInputProps extends Omit<InputHTMLAttributes<HTMLInputElement>, 'onChange' | 'value'> {
  /** Spoken, and shown while the field is empty. */
  label: string;
  value: string;
  onChangeText?: (text: string) => void;
  /** Gets the letters of a search that the keyboard still composes: they may be meant as they are, such as "ERP". */
  onLetters?: (letters: string) => void;
  icon?: LucideIcon;
  /** Stands at the right end, such as the button that sends a code. */
  children?: ReactNode;
  /** For `focus()`, to lead on from field to field. */
  ref?: Ref<HTMLInputElement>;
}

/**
 * One line to type in, in a box of its own. While it has the focus it can be emptied; a password can be shown. A search
 * hears of letters only once they have become characters.
 */
export const TextInput = ({
  label,
  value,
  onChangeText,
  onLetters,
  icon: Icon,
  type = 'text',
  className = 'type-17 min-h-14 bg-fill px-4',
  children,
  ...rest
}: TextInputProps) => {
  const [focused, setFocused] = useState(false);
  const [shown, setShown] = useState(false);
  const composing = useRef(false);
  const [unfinished, setUnfinished] = useState<string>();
  const isPassword = type === 'password';
  const Sight = shown ? EyeOff : Eye;
  const write = (typed: string) => {
    const text = rest.inputMode === 'tel' ? mobile(typed) : typed;
    const waits = type === 'search' && composing.current && !!text;
    setUnfinished(waits ? text : undefined);
    if (!waits) onChangeText?.(text);
    // Some keyboards part them by syllables.
    else onLetters?.(text.replace(/[\s']/g, ''));
  };
  return (
    <span
      className={`flex min-w-0 items-center gap-3 rounded-m focus-within:bg-card focus-within:ring-2 focus-within:ring-select ${className}`}
    >
      {Icon && <Icon className={`box-20 ${focused ? 'text-link' : 'text-mute'}`} />}
      <input
        placeholder={label}
        {...rest}
        type={isPassword && shown ? 'text' : type}
        aria-label={label}
        value={unfinished ?? value}
        onChange={(event) => write(event.target.value)}
        onCompositionStart={() => {
          composing.current = true;
        }}
        onCompositionEnd={({ currentTarget }) => {
          composing.current = false;
          if (unfinished !== undefined) write(currentTarget.value);
        }}
        onFocus={(event) => {
          setFocused(true);
          rest.onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          rest.onBlur?.(event);
        }}
        className="min-w-0 flex-1 bg-transparent py-2 outline-none placeholder:text-mute [&::-webkit-search-cancel-button]:hidden"
      />
      {focused && (unfinished ?? value) && (
        <button
          type="button"
          aria-label="清空"
          onPointerDown={(event) => event.preventDefault()}
          onClick={() => write('')}
          className="-mx-2 grid min-h-11 min-w-9 place-items-center text-mute"
        >
          <X className="box-16" />
        </button>
      )}
      {isPassword && (
        <button
          type="button"
          aria-label={shown ? '隐藏密码' : '显示密码'}
          onPointerDown={(event) => event.preventDefault()}
          onClick={() => setShown(!shown)}
          className="-mr-2 grid min-h-11 min-w-9 place-items-center text-soft"
        >
          <Sight className="box-20" />
        </button>
      )}
      {children}
    </span>
  );
};
