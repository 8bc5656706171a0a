import { ChevronRight } from 'lucide-react';
import type { ReactNode } from 'react';

interface MoreRowProps {
  children: ReactNode;
  onPress: () => unknown;
  /** What a screen reader says in place of the words. */
  spoken?: string;
}

/** The last row of a card: the way to all of what it shows. */
export const MoreRow = ({ children, onPress, spoken }: MoreRowProps) => (
  <button
    type="button"
    aria-label={spoken}
    onClick={() => void onPress()}
    className="type-15 flex min-h-11 w-full items-center justify-between gap-2 text-left text-link not-first:border-t not-first:border-line active:opacity-60"
  >
    {children}
    <ChevronRight aria-hidden className="box-20 flex-none" />
  </button>
);
