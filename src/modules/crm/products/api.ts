import { crm } from '@/api/CrmApiService';
import type { SalesProduct } from './records';

export const ProductApi = {
  /** All products, whole. */
  getProductionPaged: crm.list<{ pagingSearchClose: true }, SalesProduct>('/api/CRM/production/getProductionPaged'),
};
