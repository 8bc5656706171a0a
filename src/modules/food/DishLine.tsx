import { Carrot, Soup } from 'lucide-react';
import type { MealOrder } from '@/api/MealApi';
import { RelativeImage } from '@/components/MyImage';
import { Yuan } from '@/components/Yuan';
import { many } from '@/utils/many';

interface DishPictureProps {
  url?: string | null;
  className?: string;
  /** What stands in where there is no picture. */
  icon?: typeof Soup;
}

/** A dish's picture, or a sign for one that nobody has photographed. */
export const DishPicture = ({ url, className = 'box-44 rounded-m', icon: Icon = Soup }: DishPictureProps) => (
  <RelativeImage
    relativeUrl={url}
    loading="lazy"
    className={`flex-none object-cover ${className}`}
    fallback={
      <span aria-hidden className={`tint tile hue-food grid flex-none place-items-center ${className}`}>
        <Icon className="size-1/2" />
      </span>
    }
  />
);

export const IngredientPicture = (props: DishPictureProps) => <DishPicture {...props} icon={Carrot} />;

interface DishLineProps {
  name: string;
  url?: string | null;
  count: number;
  amount: number;
  /** The amount is for one portion, not for all of them. */
  each?: boolean;
}

/** One line of an order. */
export const DishLine = ({ name, url, count, amount, each }: DishLineProps) => (
  <li className="flex flex-wrap items-center gap-x-3 py-1.5">
    <DishPicture url={url} />
    <span className="type-15 min-w-0 flex-1 basis-[6em] font-semibold wrap-anywhere">{name}</span>
    <span className="type-13 text-soft">{count ?? '--'} 份</span>
    <span className="ml-auto min-w-[3.4em] text-right">
      <Yuan value={amount} className="type-15" />
      {each && count > 1 && <span className="type-13 text-soft">/份</span>}
    </span>
  </li>
);

/** The dishes of an order as the server lists them. */
export const OrderedDishes = ({ details }: Partial<Pick<MealOrder, 'details'>>) => (
  <ul>
    {many(details).map(({ foodName, imgUrl, count, totalPrice }, index) => (
      <DishLine key={index} name={foodName} url={imgUrl} count={count} amount={totalPrice} />
    ))}
  </ul>
);
