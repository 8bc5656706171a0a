import { crm } from '@/api/CrmApiService';
import { everyRow } from '@/api/findRow';
import type { SalesProduct } from './records';

const paged = crm.list<{ pagingSearchClose: true }, SalesProduct>('/api/CRM/production/getProductionPaged');

export const ProductApi = {
  /** All products. The service may give them in pages all the same. */
  allProducts: () => everyRow((page, size) => paged({ pagingSearchClose: true }, page, size)),
};
