import type { ReactNode } from 'react';
import { Tick } from '@/components/Tick';

interface CouponProps {
  /** What it is worth, large: a `Yuan`, or "8.5折". */
  value: ReactNode;
  /** Its rule: "订单满20元可使用". */
  title: ReactNode;
  /** Quiet: from when to when. */
  note?: ReactNode;
  /** With a tick, to be chosen; without it only to look at. */
  chosen?: boolean;
  onPress?: () => unknown;
  disabled?: boolean;
}

/** A coupon: its worth left of the line where it tears off, its rule at the right. */
export const Coupon = ({ value, title, note, chosen, onPress, disabled }: CouponProps) => {
  const Tag = onPress ? 'button' : 'div';
  return (
    <Tag
      {...(onPress && { type: 'button' as const, disabled, onClick: () => void onPress() })}
      aria-pressed={onPress && chosen}
      className={`flex w-full flex-none flex-wrap items-stretch rounded-m text-left disabled:opacity-50 ${chosen ? 'bg-picked' : 'bg-page'}`}
    >
      <span className="type-22 relative grid min-w-[calc(88px*var(--grow))] place-items-center py-3.5 font-semibold text-warm">
        {value}
        {/* Decoration: it goes as the letters grow, and the words get its room. */}
        <span
          aria-hidden
          className="absolute inset-y-0 -right-1.5 w-[clamp(0px,calc((1.4-var(--font-scale))*999px),12px)] overflow-hidden"
        >
          <span className="absolute inset-y-2 left-1.5 border-r border-dashed border-faint" />
          <span className="absolute -top-1.5 left-0 size-3 rounded-full bg-card" />
          <span className="absolute -bottom-1.5 left-0 size-3 rounded-full bg-card" />
        </span>
      </span>
      <span className="flex flex-1 basis-[9em] items-center gap-3 px-4 py-2">
        <span className="min-w-0 flex-1 wrap-anywhere">
          <span className="type-15 block font-semibold">{title}</span>
          {note && <span className="type-13 block text-soft">{note}</span>}
        </span>
        {chosen !== undefined && <Tick checked={chosen} />}
      </span>
    </Tag>
  );
};
