/*
 * Draws a full-width button with a tick, a text and an optional note. It holds no state: the
 * caller passes checked and changes it in onPress.
 */
import type { ReactNode } from 'react';
import { Tick } from '@/components/Tick';

interface ChoiceRowProps {
  checked: boolean;
  onPress: () => void;
  /** Others may be chosen beside it. */
  many?: boolean;
  /**
   * Goes to the native button, so a disabled row does not call onPress.
   */
  disabled?: boolean;
  /** Stands under the words. */
  note?: string;
  children: ReactNode;
}

/** A row to choose, with its tick. */
export const ChoiceRow = ({ checked, onPress, many, disabled, note, children }: ChoiceRowProps) => {
  // The button is announced as a radio or a checkbox, and aria-checked belongs to both roles.
  const state = { role: many ? 'checkbox' : 'radio', 'aria-checked': checked };
  return (
    <button
      {...state}
      type="button"
      disabled={disabled}
      onClick={onPress}
      className={`flex min-h-14 w-full items-center gap-3 px-4 py-2 text-left disabled:text-mute ${checked ? 'bg-picked' : ''}`}
    >
      <Tick checked={checked} />
      <span className="min-w-0 flex-1 break-words">
        <span className="type-15 block">{children}</span>
        {note && <span className="type-13 block text-soft">{note}</span>}
      </span>
    </button>
  );
};
