/*
 * Declares the kitchen's requests as typed functions, which the catalogues and forms share.
 */
import { client } from '@/api/client';
import type { CatalogueDish, Ingredient } from '../api';

/**
 * isWaste has the literal type false, so no query can ask for anything else. An empty Filter goes
 * with a lookup through a whole category, as in asItStands.
 */
export interface CatalogueQuery {
  Filter: string;
  categoryId: string;
  isWaste: false;
}

const { post, all } = client();
/**
 * A second client, because the two catalogue lists name their page fields Page and Rows; the other
 * requests keep the client's defaults.
 */
const { list: catalogueList } = client({ pageFields: ['Page', 'Rows'] });
const catalogue = <Row>(path: string) => catalogueList<CatalogueQuery, Row>(path);

export const KitchenApi = {
  GetDinnerCatagoryPageListAsync: all<{ catagoryType: 1 | 2 }, { id: string; name: string }>(
    '/api/Cafeteria/GetDinnerCatagoryPageListAsync',
  ),
  GetFoodPageListAsync: catalogue<CatalogueDish>('/api/Cafeteria/GetFoodPageListAsync'),
  GetMeterialPageListAsync: catalogue<Ingredient>('/api/Cafeteria/GetMeterialPageListAsync'),
  GetFoodMeterials: all<{ foodId: string }, { meterialId: string; count?: number | string; name: string }>(
    '/api/Cafeteria/GetFoodMeterials',
  ),
  GetAttrValueCombo: all<{ code: string }, { value: string; text: string }>('/api/Cafeteria/GetAttrValueCombo'),
  FoodCreateOrUpdate: post<FormData>('/api/Cafeteria/FoodCreateOrUpdate'),
  MeterialCreateOrUpdate: post<FormData>('/api/Cafeteria/MeterialCreateOrUpdate'),
  FoodDelete: post<{ args: string[] }>('/api/Cafeteria/FoodDelete'),
  MeterialDelete: post<{ args: string[] }>('/api/Cafeteria/MeterialDelete'),
};
