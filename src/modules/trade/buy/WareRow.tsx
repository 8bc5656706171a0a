import { ShoppingBasket } from 'lucide-react';
import type { ReactNode } from 'react';
import { RelativeImage } from '@/components/MyImage';
import { Stepper } from '@/components/Stepper';
import { SwipeableRow } from '@/components/SwipeableRow';
import { Yuan } from '@/components/Yuan';
import { keyOf, type useCart } from './useCart';

/** The most that one can have of a product. */
export const MOST = 999;

interface WareRowProps {
  name: string;
  url?: string | null;
  price: number | string;
  small?: boolean;
  /** At the lower right: the keys that change the count, or the count. */
  children: ReactNode;
}

/** A product with its picture and price. */
export const WareRow = ({ name, url, price, small, children }: WareRowProps) => {
  const box = small ? 'box-48 rounded-s' : 'box-80 rounded-m';
  return (
    <div className="flex flex-wrap gap-x-3 gap-y-1 px-3 py-2">
      <RelativeImage
        relativeUrl={url}
        className={`${box} flex-none bg-fill object-cover`}
        fallback={
          <span className={`${box} grid flex-none place-items-center bg-fill text-mute`}>
            <ShoppingBasket aria-hidden className="box-24" />
          </span>
        }
      />
      <div className="flex min-w-0 flex-1 basis-[7em] flex-col justify-between">
        <h3 className="type-15 line-clamp-2 font-semibold">{name}</h3>
        <div className="flex flex-wrap items-center gap-x-2">
          <Yuan value={price} />
          {children}
        </div>
      </div>
    </div>
  );
};

/** What the cart holds: counts are changed here, and pulling a line to the left offers to remove it. */
export const CartRows = ({ entries, step }: Pick<ReturnType<typeof useCart>, 'entries' | 'step'>) => (
  <ul className="divide-y divide-line">
    {entries.map((entry) => (
      <li key={keyOf(entry)}>
        <SwipeableRow actions={[{ text: '删除', danger: true, onPress: () => step(entry, 0) }]}>
          <WareRow name={entry.productName} url={entry.productImgUrl} price={entry.productPresentPrice}>
            <Stepper
              label={entry.productName}
              value={entry.qty}
              min={1}
              max={MOST}
              onChange={(qty) => step(entry, qty)}
            />
          </WareRow>
        </SwipeableRow>
      </li>
    ))}
  </ul>
);
