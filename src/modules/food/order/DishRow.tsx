import type { ReactNode } from 'react';
import { Stepper } from '@/components/Stepper';
import { Yuan } from '@/components/Yuan';
import { DishPicture } from '../DishLine';
import { type CartDish, left, most } from './cart';

/** From so few portions on, one should hurry. */
const FEW = 10;

interface DishRowProps {
  dish: CartDish;
  count: number;
  /** The most that one takes, where that isn't simply what is left. */
  max?: number;
  /** What else is said of it. */
  about?: ReactNode;
  /** Without it the menu is only to look at. */
  onChange?: (count: number) => void;
}

/** A dish of the menu: what it costs, how many are left, and how many one takes. */
export const DishRow = ({ dish, count, max = most(dish), about, onChange }: DishRowProps) => {
  const portions = left(dish);
  return (
    <article className="flex flex-wrap gap-x-3 gap-y-1 px-3 py-2">
      <DishPicture url={dish.imgUrl} className="box-80 rounded-m" />
      <div className="flex min-w-0 flex-1 basis-[8em] flex-col">
        <h3 className="type-15 line-clamp-2 pt-0.5 font-semibold">{dish.name}</h3>
        {about}
        {portions !== undefined && (
          <p className={`type-13 ${portions < FEW ? 'text-warm' : 'text-soft'}`}>
            {portions ? `${portions < FEW ? '只' : ''}剩 ${portions} 份` : '已订完'}
          </p>
        )}
        <div className="mt-auto flex flex-wrap items-center">
          <Yuan value={dish.price} />
          {onChange ? (
            // Whoever has more than what is left can only take fewer.
            <Stepper label={dish.name} value={count} max={Math.max(max, count)} onChange={onChange} />
          ) : (
            count > 0 && <span className="type-15 ml-auto font-semibold">{count} 份</span>
          )}
        </div>
      </div>
    </article>
  );
};
