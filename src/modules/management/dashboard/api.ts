import { bossKanban } from '@/api/BossKanbanService';
import { at, BossKanbanService as shared } from '../parts/api';
import type { ReminderBatch, ReminderDetail, ReminderMessage } from './reminders/reminder';

const { get, load, list, post } = bossKanban;

/** Some answers come bare, some within `data`. */
const content = <Content>(answer: unknown) =>
  ((answer as { data?: Content } | null)?.data ?? answer ?? undefined) as Content | undefined;
const rowsOf = <Row>(answer: unknown) => {
  const rows = content<Row[]>(answer);
  return Array.isArray(rows) ? rows : [];
};

const latestReminder = load(at('GetLatestReminder'));
const reminderDetails = get<{ batchId: string; module?: string }, unknown>(at('GetReminderDetails/:batchId'));
const reminderMessages = get<{ personId: string; readStatus: 'UNREAD' | 'READ' }, unknown>(
  at('GetReminderMessageList'),
);
const categories = load(at('GetIntangibleAssetsByCategory'));
const intangibleCount = load(at('GetIntangibleAssetCount'));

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
export type LentKind = 'BORROW_IN' | 'BORROW_OUT' | 'RENT_IN' | 'RENT_OUT';

/** What the overview, its reminders and the pages of the assets ask of the management back end. */
export const BossKanbanService = {
  ...shared,

  /** Urges everybody who is responsible for an open anomaly. */
  OneClickReminder: post<undefined>(at('OneClickReminder'), { showLoading: false }),
  GetLatestReminder: async () => {
    const batch = content<ReminderBatch>(await latestReminder());
    return batch && Object.keys(batch).length ? batch : undefined;
  },
  GetReminderDetails: async (batchId: string, query: { module?: string } = {}) =>
    rowsOf<ReminderDetail>(await reminderDetails({ batchId, ...query })),
  GetReminderMessageList: async (query: Parameters<typeof reminderMessages>[0]) =>
    rowsOf<ReminderMessage>(await reminderMessages(query)),
  GetReminderDetail: get<{ detailId: string }, ReminderDetail>(at('GetReminderDetail')),
  /** The recipient has opened it. */
  ReadReminder: post<{ detailId: string }>(at('ReadReminder'), { harmless: true, showLoading: false }),

  GetIntangibleAssetCount: async () => content<number | string>(await intangibleCount()),
  GetIntangibleAssetsByCategory: async () => rowsOf<AssetCategory>(await categories()),
  GetFixedAssetStatistics: load<{ totalCount?: number; totalValue?: number }>(at('GetFixedAssetStatistics')),
  GetAssetListByNature: list<{ type: string }, FixedAsset, { current?: number; totalPages?: number }>(
    at('GetAssetListByNature'),
  ),
  GetLentAssets: list<{ kind: LentKind }, LentAsset>(at('GetLentAssets')),
};
