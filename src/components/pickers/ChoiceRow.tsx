import type { ReactNode } from 'react';
import { Tick } from '../Tick';
import { wholeDays } from '../wholeDays';

interface ChoiceRowProps {
  checked: boolean;
  onPress: () => void;
  /** Others may be chosen beside it. */
  many?: boolean;
  disabled?: boolean;
  /** Stands before the words: a `Face`, a `Tile`. */
  sign?: ReactNode;
  /** Stands under the words. */
  note?: ReactNode;
  children: ReactNode;
}

/** A row to choose. The chosen one is pale blue, with a tick. */
export const ChoiceRow = ({ checked, onPress, many, disabled, sign, note, children }: ChoiceRowProps) => {
  const state = { role: many ? 'checkbox' : 'radio', 'aria-checked': checked };
  return (
    <button
      {...state}
      type="button"
      disabled={disabled}
      onClick={onPress}
      className={`flex min-h-14 w-full items-center gap-3 px-4 py-2 text-left disabled:text-mute ${checked ? 'bg-picked' : ''}`}
    >
      {sign}
      <span className="min-w-0 flex-1 wrap-anywhere">
        <span className={`type-15 block ${checked ? 'font-semibold text-link' : ''}`}>{children}</span>
        {note && <span className="type-13 block text-soft">{wholeDays(note)}</span>}
      </span>
      {(checked || !disabled) && <Tick checked={checked} />}
    </button>
  );
};
