import { Eye, EyeOff, type LucideIcon, X } from 'lucide-react';
import { type InputHTMLAttributes, type ReactNode, type Ref, useState } from 'react';
import { Marked } from '@/components/form/Marked';
import { mobile } from '@/utils/mobile';

interface EntryProps extends Omit<InputHTMLAttributes<HTMLInputElement>, 'onChange' | 'value'> {
  ref?: Ref<HTMLInputElement>;
  label: string;
  /** Stands in front in place of the label, which is then only spoken. */
  icon?: LucideIcon;
  value: string;
  onChangeText: (text: string) => void;
  /** The keyboard's next, go or done key. */
  onSubmitEditing?: () => void;
  /** Nobody may look at this password: it isn't the one that was typed here. */
  sealed?: boolean;
  /** What is wrong with it. */
  fault?: { text: string };
  /** At the right, such as the button that sends a code. */
  children?: ReactNode;
}

const Button = ({ label, icon: Icon, onPress }: { label: string; icon: LucideIcon; onPress: () => void }) => (
  <button
    type="button"
    aria-label={label}
    onPointerDown={(event) => event.preventDefault()}
    onClick={onPress}
    className="-mr-2 grid min-h-11 min-w-11 place-items-center text-soft"
  >
    <Icon className="box-20" />
  </button>
);

/** One line to type in: a password can be looked at, everything else can be emptied. */
export function Entry({
  label,
  icon: Icon,
  value,
  onChangeText,
  onSubmitEditing,
  sealed,
  fault,
  children,
  ...input
}: EntryProps) {
  const [seen, setSeen] = useState(false);
  const [focused, setFocused] = useState(false);
  const secret = input.type === 'password';
  return (
    <Marked fault={fault}>
      <div className="flex min-h-14 flex-wrap items-center gap-x-3 rounded-m bg-fill px-4 py-1 ring-select ring-inset focus-within:bg-card focus-within:ring-2">
        <span className="flex min-w-0 flex-1 basis-[12em] items-center">
          <label className="flex min-w-0 flex-1 flex-wrap items-center gap-x-3">
            {Icon ? (
              <Icon className="box-20 text-soft" />
            ) : (
              <span className="type-15 w-[4em] flex-none text-soft">{label}</span>
            )}
            <input
              {...input}
              type={secret && seen && !sealed ? 'text' : input.type}
              aria-label={label}
              placeholder={input.placeholder ?? label}
              autoCapitalize="none"
              value={value}
              onChange={({ target }) => onChangeText(input.inputMode === 'tel' ? mobile(target.value) : target.value)}
              onFocus={() => setFocused(true)}
              onBlur={() => setFocused(false)}
              onKeyDown={(event) => {
                if (event.key !== 'Enter' || event.nativeEvent.isComposing) return;
                event.preventDefault();
                onSubmitEditing?.();
              }}
              className="type-17 min-w-0 flex-1 basis-[6em] bg-transparent py-2 text-ellipsis outline-none"
            />
          </label>
          {secret
            ? !sealed && (
                <Button
                  label={seen ? '隐藏密码' : '显示密码'}
                  icon={seen ? EyeOff : Eye}
                  onPress={() => setSeen(!seen)}
                />
              )
            : focused && value && <Button label="清空" icon={X} onPress={() => onChangeText('')} />}
        </span>
        {children}
      </div>
    </Marked>
  );
}
