import { bossKanban } from '@/api/BossKanbanService';
import { toPage } from '@/api/client';
import type { RequestOptions } from '@/api/Request';
import { at, CompanyApi, content } from '../parts/api';
import type { ReminderBatch, ReminderDetail, ReminderMessage } from './reminders/reminder';

const { get, load, post } = bossKanban;

const latestReminder = load(at('GetLatestReminder'));
const reminderDetails = get<{ batchId: string; module?: string }, unknown>(at('GetReminderDetails/:batchId'));
const reminderMessages = get<{ personId: string; readStatus: 'UNREAD' | 'READ' }, unknown>(
  at('GetReminderMessageList'),
);

/** What the overview and its reminders ask of the management back end. */
export const DashboardApi = {
  ...CompanyApi,

  /** Urges everybody who is responsible for an open anomaly. */
  OneClickReminder: post<undefined>(at('OneClickReminder'), { showLoading: false }),
  GetLatestReminder: async (options?: RequestOptions) => {
    const batch = content<ReminderBatch>(await latestReminder(options));
    return batch && Object.keys(batch).length ? batch : undefined;
  },
  GetReminderDetails: async (batchId: string, query: { module?: string } = {}) =>
    toPage<ReminderDetail>(await reminderDetails({ batchId, ...query })).rows,
  GetReminderMessageList: async (query: Parameters<typeof reminderMessages>[0]) =>
    toPage<ReminderMessage>(await reminderMessages(query)).rows,
  GetReminderDetail: get<{ detailId: string }, ReminderDetail>(at('GetReminderDetail')),
  /** The recipient has opened it. */
  ReadReminder: post<{ detailId: string }>(at('ReadReminder'), { harmless: true, showLoading: false }),
};
