import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';

const tones = {
  good: 'bg-good-pale text-good',
  busy: 'bg-picked text-link',
  warm: 'bg-warm-pale text-warm',
  away: 'bg-page text-ink',
};

interface PlateProps {
  icon: LucideIcon;
  tone: keyof typeof tones;
  title: ReactNode;
  text?: ReactNode;
  /** Something is under way: the sign turns. */
  turning?: boolean;
  /** What else can be done: a small key. */
  children?: ReactNode;
}

/** Stands in the place of the big key while there is nothing to press: what is true, and what else can be done. */
export const Plate = ({ icon: Icon, tone, title, text, turning, children }: PlateProps) => (
  <div
    role="status"
    className={`flex min-h-18 flex-wrap items-center gap-x-3 gap-y-2 rounded-l py-2 pr-3 pl-4 ${tones[tone]}`}
  >
    <Icon className={`box-24 ${turning ? 'animate-spin' : ''}`} />
    <span className="flex-[999_1_8em]">
      <strong className="type-17 block leading-snug font-semibold">{title}</strong>
      {text && <span className="type-13 block text-soft">{text}</span>}
    </span>
    {children}
  </div>
);
