/*
 * Draws an icon and a word as a plain button whose look the caller may tint.
 */
import type { LucideIcon } from 'lucide-react';

interface SmallKeyProps {
  icon: LucideIcon;
  text: string;
  /**
   * Replaces `text` for screen readers; left out, the visible word is what they read.
   */
  spoken?: string;
  look?: string;
  disabled?: boolean;
  /**
   * Its result is dropped, so a promise must handle its own failure.
   */
  onPress: () => unknown;
}

/** A key without a box, for what stands beside a larger one. */
export const SmallKey = ({ icon: Icon, text, spoken, look = 'text-soft', disabled, onPress }: SmallKeyProps) => (
  <button
    type="button"
    aria-label={spoken}
    disabled={disabled}
    onClick={() => void onPress()}
    className={`type-13 flex min-h-11 items-center gap-1 font-semibold active:opacity-60 disabled:opacity-45 ${look}`}
  >
    <Icon aria-hidden className="box-20" />
    {text}
  </button>
);
