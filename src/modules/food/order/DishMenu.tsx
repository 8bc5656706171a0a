import { type ReactNode, useState } from 'react';
import { CartBar } from '@/components/CartBar';
import { EmptyView } from '@/components/EmptyView';
import { Sheet } from '@/components/overlay/Sheet';
import { Rail } from '@/components/Rail';
import { useShiftGuard } from '@/components/useShiftGuard';
import { Yuan } from '@/components/Yuan';
import { type Cart, type CartDish, mealPrice, portions, type Section } from './cart';

export const NoDishes = () => <EmptyView title="金牌大厨正在鼓足全力" text="为你准备美味的一餐，请耐心等候" />;

interface DishMenuProps {
  sections: readonly Section[];
  cart: Cart;
  /** A dish, in its category and among the chosen ones. */
  draw: (dish: CartDish) => ReactNode;
  /** What a category insists on. */
  rule?: (section: Section) => string;
  /** The key that goes on with the cart; grey without something to do. */
  text: string;
  onPress?: () => unknown;
}

/** Dishes by category, and what was chosen of them. */
export function DishMenu({ sections, cart, draw, rule, text, onPress }: DishMenuProps) {
  const [open, setOpen] = useState(false);
  if (open && !cart.size) setOpen(false);
  const chosen = [...cart.values()];
  const box = useShiftGuard(chosen, ({ id }) => `${id}`, { always: true });
  return (
    <>
      <Rail
        label="菜品分类"
        sections={sections.map((section) => ({
          key: section.categoryId,
          title: section.categoryName,
          note: '金牌厨房',
          extra: rule?.(section),
          badge: portions(cart, section.categoryId),
          content: section.foods.map(draw),
        }))}
      />
      <CartBar
        count={portions(cart)}
        sum={<Yuan value={mealPrice(cart) / 100} className="type-22" />}
        onOpen={() => setOpen(true)}
        text={text}
        onPress={onPress}
      />
      <Sheet visible={open} title="已选菜品" onClose={() => setOpen(false)}>
        <div ref={box} className="pb-4">
          {chosen.map(draw)}
        </div>
      </Sheet>
    </>
  );
}
