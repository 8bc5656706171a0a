import type { LucideIcon } from 'lucide-react';

interface IconKeyProps {
  icon: LucideIcon;
  /** What it does: a screen reader says it. */
  label: string;
  onPress: () => unknown;
  /** The icon alone: there is always room for a finger. */
  small?: boolean;
  className?: string;
}

/** A key that is only an icon. */
export const IconKey = ({ icon: Icon, label, onPress, small, className = '' }: IconKeyProps) => (
  <button
    type="button"
    aria-label={label}
    onClick={() => void onPress()}
    className={`grid min-h-11 min-w-11 place-items-center ${className}`}
  >
    <Icon aria-hidden className={small ? 'box-20' : 'box-24'} />
  </button>
);
