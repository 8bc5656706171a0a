import { bossKanban } from '@/api/BossKanbanService';
import type { RequestOptions } from '@/api/Request';
import { at, CompanyApi, content } from '../parts/api';
import type { ReminderBatch, ReminderDetail, ReminderMessage } from './reminders/reminder';

const { all, get, load, post } = bossKanban;

const latestReminder = load(at('GetLatestReminder'));
const reminderDetails = all<{ batchId: string; module?: string }, ReminderDetail>(at('GetReminderDetails/:batchId'));

/** What the overview and its reminders ask of the management back end. */
export const DashboardApi = {
  ...CompanyApi,

  /** Urges everybody who is responsible for an open anomaly. */
  OneClickReminder: post<undefined>(at('OneClickReminder'), { showLoading: false }),
  GetLatestReminder: async (options?: RequestOptions) => {
    const batch = content<ReminderBatch>(await latestReminder(options));
    return batch && Object.keys(batch).length ? batch : undefined;
  },
  GetReminderDetails: (batchId: string, query: { module?: string } = {}) => reminderDetails({ batchId, ...query }),
  GetReminderMessageList: all<{ personId: string; readStatus: 'UNREAD' | 'READ' }, ReminderMessage>(
    at('GetReminderMessageList'),
  ),
  GetReminderDetail: get<{ detailId: string }, ReminderDetail>(at('GetReminderDetail')),
  /** The recipient has opened it. */
  ReadReminder: post<{ detailId: string }>(at('ReadReminder'), { harmless: true, showLoading: false }),
};
