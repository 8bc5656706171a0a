import { crm } from '@/api/CrmApiService';
import type { SalesProduct } from './records';

const paged = crm.list<{ pagingSearchClose: true }, SalesProduct>('/api/CRM/production/getProductionPaged');
/** Where a service answers the same page again and again, the list ends. */
const PAGES = 50;

export const ProductApi = {
  /** All products. The service may give fewer at once than it was asked for. */
  async allProducts(): Promise<SalesProduct[]> {
    const known = new Map<string, SalesProduct>();
    let size = 1000;
    for (let page = 1; page <= PAGES; page++) {
      const { rows, total = Number.POSITIVE_INFINITY } = await paged({ pagingSearchClose: true }, page, size);
      const before = known.size;
      for (const product of rows) known.set(product.id ?? JSON.stringify(product), product);
      if (known.size === before || known.size >= total) break;
      size = Math.min(size, rows.length);
    }
    return [...known.values()];
  },
};
