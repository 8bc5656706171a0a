import type { Product } from '../records';

/** Something that may be sold, with what one has to know about it. */
export interface SalesProduct extends Product {
  categoryName?: string;
  productVersionName?: string;
  assetVersion?: string;
  description?: string;
  industryName?: string;
  /** 0 not on sale yet, 1 on sale, 2 no longer. */
  productGrounding?: number;
  tags?: { id: string; name?: string }[] | null;
  /** What is written about it. */
  entries?: { id: string; entry?: string }[] | null;
}

/** What somebody may sell; price and commission make the income. */
export interface CertifiedAsset {
  intangibleAssetId?: string;
  intangibleAssetName?: string;
  productClass?: string;
  industry?: string;
  /** In units of ten thousand yuan, in spite of its name. */
  salesPriceYuan?: number | string;
  /** Percent. */
  commissionRate?: number | string;
}
export interface YearTarget {
  id?: string;
  memo?: string;
  itemlist?: (CertifiedAsset & { salesQuantity?: number | string })[] | null;
}
