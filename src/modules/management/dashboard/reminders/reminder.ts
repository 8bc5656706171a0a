import { getAvatarUrl } from '../../parts/avatar';
import { listOf } from '../../parts/values';

interface Counts {
  totalCount?: number | string;
  sentCount?: number | string;
  readCount?: number | string;
  failedCount?: number | string;
}
export interface ReminderModule extends Counts {
  module?: string;
  recipients?: { recipientId?: string; recipientName?: string; recipientAvatar?: string; read?: boolean }[];
}
/** All reminders that one press has sent. */
export interface ReminderBatch extends Counts {
  batchId?: string;
  generationStatus?: string;
  deliveryStatus?: string;
  modules?: ReminderModule[];
}
/** One reminder as the executive follows it. */
export interface ReminderDetail {
  id: string;
  severity?: string;
  module?: string;
  title?: string;
  content?: string;
  recipientName?: string;
  recipientAvatar?: string;
  sourceName?: string;
  sourceNo?: string;
  businessDate?: string;
  deliveryStatus?: string;
  readStatus?: string;
}
/** One reminder as its recipient finds it. */
export interface ReminderMessage {
  detailId: string;
  severity?: string;
  module?: string;
  title?: string;
  contentSummary?: string;
  sourceName?: string;
  sourceCount?: number;
  createTime?: string;
  readStatus?: string;
}

/** One count of reminders; whatever is none counts as 0. */
export const toCount = (value: unknown) => {
  const count = Math.trunc(Number(value));
  return Number.isFinite(count) && count > 0 ? count : 0;
};
export const countsOf = ({ totalCount, sentCount, readCount, failedCount }: Counts) => ({
  total: toCount(totalCount),
  sent: toCount(sentCount),
  read: toCount(readCount),
  failed: toCount(failedCount),
});

/** What stands over the progress of a batch. */
export function getBatchSummary(batch: ReminderBatch) {
  const { total, sent, read, failed } = countsOf(batch);
  const words = (key: 'sent' | 'read' | 'completed', title: string, subtitle: string) => ({ key, title, subtitle });
  if (batch.generationStatus === 'GENERATING') return words('sent', '催办生成中', '正在生成催办任务，请稍后下拉刷新');
  if (total > 0 && read >= total) return words('completed', '催办已完成', '所有异常负责人已读状态反馈');
  if (read > 0) return words('read', '催办已读情况', `${read}/${total} 位异常负责人已读`);
  if (failed > 0 && !sent) return words('sent', '催办发送失败', `${failed} 条催办发送失败，请稍后重试`);
  if (batch.deliveryStatus !== 'PENDING' || sent) return words('sent', '催办已发送', '所有异常已通知相关催办负责人！');
  return words('sent', '催办待发送', '催办任务已生成，正在等待发送');
}

const moduleNames: Record<string, [title: string, sentText: string]> = {
  PERSONNEL: ['人员管理', '已催办人员负责人'],
  FINANCE: ['财务管理', '已催办财务负责人'],
  PROJECT: ['项目管理', '已催办项目负责人'],
};
export const moduleText = (module?: string) => (module ? (moduleNames[module]?.[0] ?? module) : '--');

/** One card of the progress for each part of the company. */
export const mapModulesToGroups = (modules?: ReminderModule[]) =>
  listOf(modules).map((entry, place) => {
    const id = entry.module || `UNKNOWN_${place}`;
    const [title, sentText] = moduleNames[id] ?? [id, '催办负责人'];
    const users = (entry.recipients ?? []).map(({ recipientId, recipientName, recipientAvatar, read }, at) => ({
      id: recipientId || `${id}-${at}`,
      name: recipientName || '未知',
      avatar: getAvatarUrl(recipientAvatar),
      read: read === true,
    }));
    return { id, title, sentText, ...countsOf(entry), users };
  });
export type ReminderGroup = ReturnType<typeof mapModulesToGroups>[number];

/** How far a part of the company has come: in per cent of those who have read, or, before anybody has, of those reached. */
export function progressOf({ total, sent, read, failed, users, sentText }: ReminderGroup) {
  const base = Math.max(total, users.length);
  const percent = Math.min(100, Math.round(((read || sent) / Math.max(base, 1)) * 100));
  const state =
    failed > 0 && !sent
      ? `发送失败 ${failed} 人`
      : !read
        ? sentText
        : base > 0 && read >= base
          ? '负责人全部已读'
          : '负责人部分已读';
  return { percent, state };
}
