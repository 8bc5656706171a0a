import type { ReactNode } from 'react';
import { useOnePress } from './useOnePress';

const looks = {
  main: 'bg-action text-on-action',
  plain: 'bg-fill text-ink',
  danger: 'bg-alert-pale text-alert',
  light: 'bg-card text-ink',
};

interface NorBtnProps {
  text: ReactNode;
  /** While what it returns is still running, another press does nothing. */
  onPress?: () => unknown;
  /**
   * In place of `onPress` for what only opens a screen or a sheet. Any other orange or red key has to be read before a press
   * on it counts (`navigation/presses`).
   */
  opens?: () => unknown;
  btnDisabled?: boolean;
  /** One orange button a screen; the others are plain, on a coloured ground light; refusing is pale red. */
  look?: keyof typeof looks;
  icon?: ReactNode;
  /** What a screen reader says in place of the text. */
  spoken?: string;
  className?: string;
}

/** The button. It is grey without something to do. */
export const NorBtn = ({
  text,
  onPress,
  opens,
  btnDisabled,
  look = 'main',
  icon,
  spoken,
  className = '',
}: NorBtnProps) => {
  const key = useOnePress(opens ?? onPress);
  const busy = key.busy || key.rests;
  const disabled = btnDisabled || !(opens ?? onPress);
  return (
    <button
      type="button"
      disabled={disabled}
      data-deed={(!opens && ['main', 'danger'].includes(look)) || undefined}
      aria-busy={busy}
      aria-label={spoken}
      onClick={() => key.press()}
      className={`type-15 inline-flex max-w-full min-h-11 items-center justify-center gap-2 rounded-m px-4 py-1.5 font-semibold text-balance wrap-anywhere shadow-edge active:opacity-90 disabled:bg-fill disabled:text-mute ${busy ? 'opacity-60' : ''} ${looks[look]} ${className}`}
    >
      {icon}
      {text}
    </button>
  );
};
