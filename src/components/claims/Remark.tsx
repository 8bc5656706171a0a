import { CircleAlert, CircleCheck, Eye } from 'lucide-react';
import type { ReactNode } from 'react';

const looks = {
  good: [CircleCheck, 'text-good'],
  /** Wants a look, such as what was filled in by itself. */
  read: [Eye, 'text-link'],
  lacks: [CircleAlert, 'text-warm'],
  wrong: [CircleAlert, 'text-alert'],
} as const;
export type RemarkTone = keyof typeof looks;

/** The one thing to be said of a cost or an invoice. */
export const Remark = ({ tone, children }: { tone: RemarkTone; children: ReactNode }) => {
  const [Icon, colour] = looks[tone];
  return (
    <span className={`type-13 flex items-start gap-1 font-semibold ${colour}`}>
      <span className="flex h-[1lh] items-center">
        <Icon aria-hidden className="box-16" strokeWidth={2.2} />
      </span>
      <span className="min-w-0 flex-1">{children}</span>
    </span>
  );
};
