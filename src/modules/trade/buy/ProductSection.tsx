/*
 * Shows the products of one category, each with a stepper for its count in the cart. Nothing is
 * requested until the section has been seen; after that the products are loaded, reported to the
 * parent and listed. Counts come from the parent's cart, so a section holds none of its own.
 */
import { useState } from 'react';
import { Seen } from '@/components/list/Seen';
import { Missing } from '@/components/Missing';
import { Stepper } from '@/components/Stepper';
import { useLoad } from '@/components/useLoad';
import { translate } from '@/translations';
import { type Product, SMApiService } from '../api';
import { keyOf, type useCart } from './useCart';
import { MOST, WareRow } from './WareRow';

interface ProductSectionProps {
  query: Parameters<typeof SMApiService.GetProductList>[0];
  /**
   * Called after each successful load, also with an empty list, so the parent can add up counts
   * for a category.
   */
  onProducts: (products: Product[]) => void;
  cart: Pick<ReturnType<typeof useCart>, 'countOf' | 'step'>;
}

/** The products of a category. They are asked for when it comes into view; until then it keeps some room. */
export const ProductSection = (props: ProductSectionProps) => {
  // Once this is true the placeholder that sets it is no longer rendered, so scrolling away does
  // not unload the products.
  const [isSeen, setIsSeen] = useState(false);
  if (isSeen) return <Products {...props} />;
  return (
    <Seen about={setIsSeen} onSee={() => setIsSeen(true)}>
      <div className="min-h-96" />
    </Seen>
  );
};

const Products = ({ query, onProducts, cart }: ProductSectionProps) => {
  // `onProducts` runs before the list is returned; a request that fails skips it, and the parent
  // keeps what it had.
  const loaded = useLoad(async () => {
    const products = await SMApiService.GetProductList(query);
    onProducts(products);
    return products;
  });
  // Bones appear just for a first load. During a reload the products that are already there stay
  // on show.
  if (loaded.loading && !loaded.data) return <ProductBones />;
  // Reached both by a failed load without data and by an empty category; `Missing` gets the whole
  // load state to tell them apart.
  if (!loaded.data?.length)
    return (
      <div className="px-3">
        <Missing of={loaded} place="card" empty="暂时没有商品" />
      </div>
    );
  return (
    <ul>
      {loaded.data.map((product) => (
        <li key={keyOf(product)}>
          <WareRow name={product.productName} url={product.productImgUrl} price={product.productPresentPrice}>
            <Stepper
              label={product.productName}
              value={cart.countOf(product)}
              max={MOST}
              onChange={(qty) => cart.step(product, qty)}
            />
          </WareRow>
        </li>
      ))}
    </ul>
  );
};

const ProductBones = () => (
  <div role="status" aria-label={translate('platform.loading')}>
    {Array.from({ length: 4 }, (_, place) => (
      <div key={place} className="flex gap-3 px-3 py-2">
        <span className="bone box-80 flex-none rounded-m" />
        <span className="bone h-4 flex-1 rounded-s" />
      </div>
    ))}
  </div>
);
