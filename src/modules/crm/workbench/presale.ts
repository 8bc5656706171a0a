import { refusal } from '@/api/ApiException';
import type { CertifiedAsset, YearTarget } from '../products/records';

/** How many pieces of each product somebody expects to sell in a year, and what that earns. */
export interface Forecast {
  products: ForecastProduct[];
  target?: YearTarget | null;
  /** What is typed, by product. */
  quantities: Record<string, string>;
}
export type ForecastProduct = CertifiedAsset & {
  intangibleAssetId: string;
  /** One is no longer certified for it: its quantity stays. */
  isPast?: boolean;
};
const PAST = '历史目标产品';

export const quantityOf = (text?: string) => Number(text) || 0;
/** What may stand in a quantity: at most nine digits. */
export const asQuantity = (typed: string) => typed.replace(/\D/g, '').slice(0, 9);

/** Half up to two decimals, without the drift of binary fractions. */
const rounded = (value: number) => Math.round(Number((value * 100).toPrecision(12))) / 100;
export const amountText = (value: unknown) => `${rounded(Number(value) || 0)}万元`;

export function incomeFrom({ salesPriceYuan, commissionRate }: CertifiedAsset, quantity: number): number {
  const income = (Number(salesPriceYuan ?? Number.NaN) * quantity * Number(commissionRate ?? Number.NaN)) / 100;
  return Number.isFinite(income) ? rounded(income) : 0;
}
export const totalIncome = ({ products, quantities }: Forecast) =>
  rounded(products.reduce((sum, each) => sum + incomeFrom(each, quantityOf(quantities[each.intangibleAssetId])), 0));

const known = <Item extends CertifiedAsset>(items: readonly Item[] | null | undefined) =>
  (items ?? []).filter((item): item is Item & { intangibleAssetId: string } => !!item.intangibleAssetId);

/** The certified products, then those of the target that one may sell no more. */
export function forecastOf(certified: unknown, target: YearTarget | null | undefined): Forecast {
  if (!Array.isArray(certified) || Array.isArray(target)) throw refusal('年度预推数据格式异常');
  const items = known(Array.isArray(target?.itemlist) ? target.itemlist : []);
  const own = known(certified as CertifiedAsset[]);
  const ids = new Set(own.map(({ intangibleAssetId }) => intangibleAssetId));
  const past = items
    .filter(({ intangibleAssetId }) => !ids.has(intangibleAssetId))
    .map((item) => ({ ...item, industry: PAST, isPast: true }));
  return {
    products: [...own, ...past],
    target,
    quantities: Object.fromEntries(
      items.map((item) => [item.intangibleAssetId, String(Math.max(Number(item.salesQuantity) || 0, 0))]),
    ),
  };
}

export const isChanged = ({ products, quantities }: Forecast, typed: Forecast['quantities']) =>
  products.some(({ intangibleAssetId: id }) => quantityOf(quantities[id]) !== quantityOf(typed[id]));

/** What is saved: only products of which something will be sold. */
export const forecastBody = (year: number, { products, target, quantities }: Forecast) => ({
  ...(target?.id && { id: target.id }),
  year,
  ...(target?.memo && { memo: target.memo }),
  itemlist: products
    .map(({ intangibleAssetId }) => ({ intangibleAssetId, salesQuantity: quantityOf(quantities[intangibleAssetId]) }))
    .filter(({ salesQuantity }) => salesQuantity > 0),
});

/** Industry by industry, in the order in which they first occur. */
export const byIndustry = (products: ForecastProduct[]) =>
  [...new Set(products.map(({ industry }) => industry || '其他行业'))].map((industry) => ({
    industry,
    products: products.filter((product) => (product.industry || '其他行业') === industry),
  }));
