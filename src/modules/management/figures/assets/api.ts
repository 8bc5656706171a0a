/*
 * Types and requests for the asset pages. The calls are built from the shared bossKanban helpers,
 * with paths made by at; the fixed asset totals are borrowed from CompanyApi. Nearly all fields
 * are optional, so the pages format them with fallbacks.
 */
import { bossKanban } from '@/api/BossKanbanService';
import { at, CompanyApi, content } from '../../parts/api';

const { load, loadAll, list } = bossKanban;

export interface IntangibleAsset {
  id?: string;
  assetId?: string;
  name?: string;
  industryName?: string;
  owner?: string;
  grade?: string;
  /** Yuan. */
  price?: number | string;
}
export interface AssetCategory {
  categoryId?: string;
  categoryName?: string;
  assets?: IntangibleAsset[];
}
export interface FixedAsset {
  assetId?: string;
  assetCode?: string;
  assetName?: string;
  assetCategoryName?: string;
  originValue?: number | string;
  buyDate?: string;
}
/** An asset that was borrowed or rented, in or out. */
export interface LentAsset {
  /**
   * Required, unlike the other fields, because the list uses it as the row key.
   */
  id: string;
  assetName?: string;
  applicant?: string;
  department?: string;
  /** When it was borrowed, or when its rent began. */
  operationTime?: string;
  expectedReturnDate?: string;
  remark?: string;
  monthlyRent?: number | string;
  quantity?: number;
  contactPerson?: string;
}
/**
 * The BORROW prefix carries meaning: the page chooses its card by it.
 */
export type LentKind = 'BORROW_IN' | 'BORROW_OUT' | 'RENT_IN' | 'RENT_OUT';

/**
 * Kept apart from AssetApi because its answer still has to pass through content, which
 * GetIntangibleAssetCount does on each call.
 */
const intangibleCount = load(at('GetIntangibleAssetCount'));

export const AssetApi = {
  GetFixedAssetStatistics: CompanyApi.GetFixedAssetStatistics,
  GetAssetListByNature: list<{ type: string }, FixedAsset, { current?: number; totalPages?: number }>(
    at('GetAssetListByNature'),
  ),
  GetIntangibleAssetCount: async () => content<number | string>(await intangibleCount()),
  GetIntangibleAssetsByCategory: loadAll<AssetCategory>(at('GetIntangibleAssetsByCategory')),
  GetLentAssets: list<{ kind: LentKind }, LentAsset>(at('GetLentAssets')),
};
