/*
 * Draws one product of a list, with keys to share it, to open it and to open one of its entries.
 * The caller supplies the status, so lists with different questions can share the card. The tile's
 * letters are the first three characters of the trimmed name, or 产品 where the name is missing or
 * blank; the name is split by code points, so that a rare character isn't cut in half. Both ways
 * to the details pass the product itself along, and an entry's key adds the id that makes the
 * detail screen begin with its files.
 */
import { ChevronRight, FileText, Share2 } from 'lucide-react';
import type { ReactNode } from 'react';
import { useOnePress } from '@/components/useOnePress';
import { push } from '@/navigation/NavigationService';
import { productKind, productName, shareProduct } from './product';
import type { SalesProduct } from './records';

const ProductShareButton = ({ product }: { product: SalesProduct }) => {
  // As a component of its own, the button keeps a busy state for each card: sharing one product
  // doesn't lock the keys of the others. While busy it is disabled, so a second tap starts
  // nothing.
  const { busy, press } = useOnePress(shareProduct);
  return (
    <button
      type="button"
      aria-label={`分享产品：${productName(product)}`}
      aria-busy={busy}
      disabled={busy}
      onClick={() => press(product)}
      className="type-13 flex min-h-11 items-center gap-1 px-1 text-link disabled:opacity-45"
    >
      <Share2 aria-hidden className="box-16" />
      分享
    </button>
  );
};

/** The first letters of its name; "GB-210" is "GB". */
const logoOf = ({ intangibleAssetName }: SalesProduct) =>
  [...(intangibleAssetName?.trim() || '产品')]
    .slice(0, 3)
    .join('')
    .replace(/[-\s]+$/, '');

/** A product as its lists show it; `status` says whether one may sell it, or whether it is on sale. */
export const ProductCard = ({ product, status }: { product: SalesProduct; status: ReactNode }) => {
  // Tags may be missing and so may their names. Dropping the nameless ones avoids stray dots in
  // the joined line, and with none left the line isn't drawn.
  const tags = (product.tags ?? []).map(({ name }) => name).filter(Boolean);
  return (
    <article>
      <div className="flex flex-wrap items-center gap-x-3">
        <span
          aria-hidden
          className="tint tile hue-sales type-13 box-44 grid flex-none place-items-center rounded-m font-semibold"
        >
          {logoOf(product)}
        </span>
        <span className="min-w-0 flex-1 basis-[9em]">
          <span className="type-15 block font-semibold">{productName(product)}</span>
          <span className="type-13 block text-soft">{productKind(product)}</span>
        </span>
        <ProductShareButton product={product} />
        <button
          type="button"
          aria-label={`${productName(product)}详情`}
          onClick={() => void push('SalesProductDetail', { product })}
          className="type-13 flex min-h-11 items-center text-link"
        >
          详情
          <ChevronRight aria-hidden className="box-16" />
        </button>
      </div>
      <p className="type-13 mt-1.5 line-clamp-2 text-soft">{product.description || '暂无产品介绍'}</p>
      {tags.length > 0 && <p className="type-13 text-mute">{tags.join(' · ')}</p>}
      <div className="flex flex-wrap items-center justify-end gap-x-3">
        <span className="flex-1 basis-[9em] py-1.5">{status}</span>
        <span className="flex flex-wrap justify-end gap-x-3">
          {product.entries?.map(({ id, entry }) => (
            <button
              key={id}
              type="button"
              onClick={() => void push('SalesProductDetail', { product, entryId: id })}
              className="type-13 flex min-h-11 items-center gap-1 text-link"
            >
              <FileText aria-hidden className="box-16" />
              {entry || '产品资料'}
            </button>
          ))}
        </span>
      </div>
    </article>
  );
};
