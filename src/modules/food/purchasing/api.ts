/*
 * Declares the requests for purchasing, with `all` for those whose answer is a list and `post` for
 * those that change something. Paths and field names such as `meterialName` go over the wire as
 * spelled, so tidying them here would break the exchange.
 */
import { client } from '@/api/client';
import type { ReceivingSheet } from '../api';

interface IngredientNeeds {
  catagoryName: string;
  /** The amounts are in grams. */
  meterialInfo: { meterialName: string; meterialImg?: string | null; count: number }[] | null;
}

/**
 * One bought ingredient. Both prices are in yuan, unlike the cents that `purchaseTotal` counts in.
 */
export interface SheetLine {
  meterialName: string;
  imgUrl?: string | null;
  price: number;
  count: number;
  unit: string;
  totalPrice: number;
}

const { post, all } = client();

export const PurchasingApi = {
  MealMeterialExpend: all<{ mealId: string; DepartmentId: string | null }, IngredientNeeds>(
    '/api/Cafeteria/MealMeterialExpend',
  ),
  CreateReceivingSheetReceiving: post<FormData>('/api/Cafeteria/CreateReceivingSheetReceiving'),
  GetReceivingSheetPageListAsync: all<{ date: string }, ReceivingSheet>(
    '/api/Cafeteria/GetReceivingSheetPageListAsync',
  ),
  WasteReceivingSheet: post<{ id: string }>('/api/Cafeteria/WasteReceivingSheet'),
  GetReceivingSheetDetails: all<{ id: string }, SheetLine>('/api/Cafeteria/GetReceivingSheetDetails'),
  GeteFilesInfoFileInfos: all<{ fkId: string }, { filePath: string }>('/api/Cafeteria/GeteFilesInfoFileInfos'),
};
