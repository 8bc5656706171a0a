/*
 * Lists the products with a search by name and two filters, and shows on each card whether the
 * product is on sale. Both the rows and the filters' choices come from ProductApi.allProducts, and
 * the narrowing happens here, not at the service.
 */
import { Card } from '@/components/Card';
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { Status } from '@/components/Status';
import { type Chosen, chosenField } from '../parts/choices';
import { ProductApi } from './api';
import { ProductCard } from './ProductCard';
import { groundingLabel } from './product';
import type { SalesProduct } from './records';

/**
 * An unset choice doesn't narrow the list; where both are set, a product must match both.
 */
interface Filter {
  industry: Chosen;
  productClass: Chosen;
}

/** The products themselves say which industries and classes there are. */
const found = (field: keyof Filter) => async () =>
  [...new Set((await ProductApi.allProducts()).map((product) => product[field]))].flatMap((text) =>
    text ? { id: text, text } : [],
  );
/**
 * The choices use the product's own text as their id, which is why the list can compare that id
 * with the product's field. Repeated texts appear once and empty ones not at all.
 */
const fields: Field<Filter>[] = [
  chosenField('industry', { title: '按行业', load: found('industry') }),
  chosenField('productClass', { title: '按产品', load: found('productClass') }),
];

/** All that the company sells, by industry or by class. */
export default function SalesProductLearning() {
  // The search ignores case, so "gb" finds "GB-210". A product without a name drops out as soon as
  // something is searched.
  return (
    <ListScreen<SalesProduct, Filter>
      load={async ({ search, industry, productClass }) =>
        (await ProductApi.allProducts()).filter(
          (product) =>
            (!search || product.intangibleAssetName?.toLowerCase().includes(search.toLowerCase())) &&
            (!industry || product.industry === industry.id) &&
            (!productClass || product.productClass === productClass.id),
        )
      }
      empty="还没有产品"
      rowKey={({ id }) => id}
      row={(product) => (
        <Card className="px-3 pt-3 pb-1">
          <ProductCard
            product={product}
            status={
              <Status tone={product.productGrounding === 1 ? 'done' : 'withdrawn'}>{groundingLabel(product)}</Status>
            }
          />
        </Card>
      )}
      search={{ placeholder: '产品名称' }}
      filter={{ fields }}
    />
  );
}
