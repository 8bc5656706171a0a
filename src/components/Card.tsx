import { ChevronRight } from 'lucide-react';
import type { ReactNode } from 'react';

export interface CardProps {
  title?: ReactNode;
  /** Grey words beside the title. */
  note?: ReactNode;
  /** A way on, at the right of the title. */
  more?: { label: string; onPress: () => void };
  /** Anything else at the right of the title. */
  extra?: ReactNode;
  children?: ReactNode;
  className?: string;
}

/** White, rounded, without a border. Inside it, group with `bg-page rounded-m` boxes, never with another card. */
export const Card = ({ title, note, more, extra, children, className = 'p-4' }: CardProps) => (
  <section className={`flex-none rounded-l bg-card shadow-card ${className}`}>
    {title && (
      <div className="mb-2 flex flex-wrap items-baseline gap-2">
        <h2 className="type-17 font-semibold">{title}</h2>
        {note && <span className="type-13 text-soft">{note}</span>}
        <span className="flex-1" />
        {more && (
          <button type="button" onClick={more.onPress} className="type-13 -my-2 flex items-center py-2 text-soft">
            {more.label}
            <ChevronRight className="box-16" />
          </button>
        )}
        {extra}
      </div>
    )}
    {children}
  </section>
);
