import { client } from '@/api/client';
import type { ReceivingSheet } from '../api';

interface IngredientNeeds {
  catagoryName: string;
  /** The amounts are in grams. */
  meterialInfo: { meterialName: string; meterialImg?: string | null; count: number }[];
}

export interface SheetLine {
  meterialName: string;
  imgUrl?: string | null;
  price: number;
  count: number;
  unit: string;
  totalPrice: number;
}

const { get, post } = client();

export const PurchasingApi = {
  MealMeterialExpend: get<{ mealId: string; DepartmentId: string | null }, IngredientNeeds[] | null>(
    '/api/Cafeteria/MealMeterialExpend',
  ),
  CreateReceivingSheetReceiving: post<FormData>('/api/Cafeteria/CreateReceivingSheetReceiving'),
  GetReceivingSheetPageListAsync: get<{ date: string }, { rows: ReceivingSheet[] } | null>(
    '/api/Cafeteria/GetReceivingSheetPageListAsync',
  ),
  WasteReceivingSheet: post<{ id: string }>('/api/Cafeteria/WasteReceivingSheet'),
  GetReceivingSheetDetails: get<{ id: string }, SheetLine[] | null>('/api/Cafeteria/GetReceivingSheetDetails'),
  GeteFilesInfoFileInfos: get<{ fkId: string }, { filePath: string }[] | null>('/api/Cafeteria/GeteFilesInfoFileInfos'),
};
