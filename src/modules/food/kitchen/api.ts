import { client } from '@/api/client';
import type { CatalogueDish, Ingredient } from '../api';

export interface CatalogueQuery {
  Filter: string;
  categoryId: string;
  isWaste: false;
}

const { get, post } = client();
const { list: catalogueList } = client({ pageFields: ['Page', 'Rows'] });
const catalogue = <Row>(path: string) => catalogueList<CatalogueQuery, Row>(path);

export const KitchenApi = {
  GetDinnerCatagoryPageListAsync: get<{ catagoryType: 1 | 2 }, { rows: { id: string; name: string }[] } | null>(
    '/api/Cafeteria/GetDinnerCatagoryPageListAsync',
  ),
  GetFoodPageListAsync: catalogue<CatalogueDish>('/api/Cafeteria/GetFoodPageListAsync'),
  GetMeterialPageListAsync: catalogue<Ingredient>('/api/Cafeteria/GetMeterialPageListAsync'),
  GetFoodMeterials: get<{ foodId: string }, { meterialId: string; count?: number | string; name: string }[] | null>(
    '/api/Cafeteria/GetFoodMeterials',
  ),
  GetAttrValueCombo: get<{ code: string }, { value: string; text: string }[] | null>(
    '/api/Cafeteria/GetAttrValueCombo',
  ),
  FoodCreateOrUpdate: post<FormData>('/api/Cafeteria/FoodCreateOrUpdate'),
  MeterialCreateOrUpdate: post<FormData>('/api/Cafeteria/MeterialCreateOrUpdate'),
  FoodDelete: post<{ args: string[] }>('/api/Cafeteria/FoodDelete'),
  MeterialDelete: post<{ args: string[] }>('/api/Cafeteria/MeterialDelete'),
};
