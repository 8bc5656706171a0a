import { ChevronUp, type LucideIcon, ShoppingBag } from 'lucide-react';
import type { ReactNode } from 'react';
import type { Family } from '@/config/families';
import { BadgeView } from './BadgeView';
import { NorBtn } from './NorBtn';
import { BottomBar } from './Page';
import { Tile } from './Tile';

interface CartBarProps {
  /** How many things are chosen. */
  count: number;
  /** The main figure, such as a `Yuan`. */
  sum: ReactNode;
  /** Below it: "已选 2 份". */
  note?: string;
  /** Shows what was chosen. */
  onOpen?: () => unknown;
  /** The orange key; grey while nothing is chosen, which a press then says, and without something to do. */
  text: string;
  onPress?: () => unknown;
  icon?: LucideIcon;
  hue?: Family;
}

/** The bottom bar of a choice that adds up: what it comes to, and the key that goes on. */
export const CartBar = (props: CartBarProps) => {
  const { count, sum, note = `已选 ${count} 份`, onOpen, text, onPress, icon = ShoppingBag, hue = 'food' } = props;
  return (
    <BottomBar>
      <button
        type="button"
        disabled={!count || !onOpen}
        onClick={() => void onOpen?.()}
        className="flex min-h-13 flex-1 basis-[9em] items-center gap-3 text-left active:opacity-60"
      >
        <span className="relative">
          <Tile icon={icon} hue={hue} size={44} />
          <BadgeView badge={count} className="absolute -top-1.5 -right-1.5" />
        </span>
        <span className="leading-tight">
          <span className="type-22 block font-semibold">{sum}</span>
          <span className="type-13 flex items-center gap-0.5 text-soft">
            {note}
            {onOpen && count > 0 && <ChevronUp aria-hidden className="box-16" />}
          </span>
        </span>
      </button>
      <NorBtn text={text} look={count ? 'main' : 'plain'} onPress={onPress} className="min-h-12 flex-1 basis-[7em]" />
    </BottomBar>
  );
};
