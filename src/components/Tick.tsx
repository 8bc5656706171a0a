/*
 * Draws a round mark and builds a labelled checkbox on it. The caller holds the state: a press
 * reports the wanted value, and the mark changes when `checked` comes back.
 */
import { Check } from 'lucide-react';
import type { ReactNode } from 'react';

/** The round mark of a chosen row. */
export const Tick = ({ checked }: { checked: boolean }) => (
  <span
    aria-hidden
    className={`box-22 grid place-items-center rounded-full border-2 ${checked ? 'border-select bg-select text-white' : 'border-faint bg-card'}`}
  >
    {checked && <Check className="size-2/3" strokeWidth={4.5} />}
  </span>
);

interface CheckBoxProps {
  checked: boolean;
  onChange: (checked: boolean) => void;
  /** The words beside it; links among them still open. */
  children: ReactNode;
}

/**
 * The real input is only transparent, not removed, so it still takes focus and the space key; the
 * label shows the focus ring in its place.
 */
export const CheckBox = ({ checked, onChange, children }: CheckBoxProps) => (
  <label className="type-15 relative flex min-h-11 items-center gap-2 rounded-s has-focus-visible:ring-2 has-focus-visible:ring-select">
    <input
      type="checkbox"
      checked={checked}
      onChange={(event) => onChange(event.target.checked)}
      className="absolute opacity-0"
    />
    <Tick checked={checked} />
    <span>{children}</span>
  </label>
);
