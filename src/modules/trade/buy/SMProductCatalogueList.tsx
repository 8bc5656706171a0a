/*
 * Puts the shop together: first-level categories as tabs, second-level ones as sections of
 * products, and a bar that opens the cart or leads to the order page. One `useCart` serves
 * sections, badges, bar and panel, so a step in one shows in the others. Sections report their
 * products upwards, which is what lets the badges be counted.
 */
import { ShoppingCart } from 'lucide-react';
import { useState } from 'react';
import { CartBar } from '@/components/CartBar';
import { EmptyView, RetryRow } from '@/components/EmptyView';
import { usePersistedState } from '@/components/form/usePersistedState';
import { Tabs } from '@/components/list/Tabs';
import { Missing } from '@/components/Missing';
import { Sheet } from '@/components/overlay/Sheet';
import { Rail } from '@/components/Rail';
import { useLoad } from '@/components/useLoad';
import { Yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { type Product, SMApiService } from '../api';
import { ProductSection } from './ProductSection';
import { useCart } from './useCart';
import { CartRows } from './WareRow';

/** The shop: categories above and at the left, their products, and the cart below. */
export default function SMProductCatalogueList() {
  const categories = useLoad(() => SMApiService.GetProductCategoryList(), { lasts: true });
  const cart = useCart();
  // Keeps the id and not the category, since the categories are loaded anew and may have changed.
  const [chosen, setChosen] = usePersistedState<string | undefined>('category', undefined);
  const [isCartOpen, setIsCartOpen] = useState(false);
  /** The products that have come, by second-level category: the cart itself names no category. */
  const [known, setKnown] = useState<Record<string, Product[]>>({});

  // Stands after all the hooks, because an earlier return would change how many of them run
  // between renders.
  if (!categories.data?.length) return <Missing of={categories} empty="超市还没有上架商品" />;
  // Once the last thing is taken out, the panel stays closed until it is opened again.
  if (isCartOpen && !cart.count) setIsCartOpen(false);
  // A remembered id that no longer exists falls back to the first category. The check for an empty
  // list above guarantees that there is one.
  const first = categories.data.find(({ id }) => id === chosen) ?? categories.data[0]!;
  // Handed to the bar only while the cart holds something; with a count of 0 the bar gets no
  // `onPress`.
  const buy = () => push('SMProductCatalogueBuyDetail');
  // The `key` on the rail makes it start afresh for each category. A badge stays undefined until
  // its section has loaded, then adds up its products: counts of 2, 0 and 3 give 5. `setKnown`
  // builds on the state before it, so sections that answer close together do not overwrite each
  // other. The retry row appears just when the cart has failed without ever having data; the
  // products can still be browsed.
  return (
    <>
      <Tabs
        tabs={categories.data.map(({ id, name }) => ({ key: id, label: name }))}
        current={first.id}
        onSelect={setChosen}
      />
      {first.productCategoryDetails?.length ? (
        <Rail
          key={first.id}
          sections={first.productCategoryDetails.map(({ id, name }) => ({
            key: id,
            title: name,
            badge: known[id]?.reduce((sum, product) => sum + cart.countOf(product), 0),
            content: (
              <ProductSection
                query={{ ProductCategoryOne: first.id, ProductCategoryTwo: id }}
                onProducts={(products) => setKnown((before) => ({ ...before, [id]: products }))}
                cart={cart}
              />
            ),
          }))}
        />
      ) : (
        <EmptyView title="这个分类还没有商品" />
      )}
      {!cart.loaded.data && cart.loaded.failed && (
        <RetryRow error={cart.loaded.failed} text="购物车没有加载出来，点此重试" onRetry={cart.loaded.reload} />
      )}
      <CartBar
        count={cart.count}
        sum={<Yuan value={cart.total / 100} className="type-22" />}
        note={`已选 ${cart.count} 件`}
        icon={ShoppingCart}
        hue="site"
        onOpen={() => setIsCartOpen(true)}
        text="去结算"
        onPress={cart.count ? buy : undefined}
      />
      <Sheet visible={isCartOpen} title={`购物车 ${cart.count} 件`} onClose={() => setIsCartOpen(false)}>
        <CartRows {...cart} />
      </Sheet>
    </>
  );
}
