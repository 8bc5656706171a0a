/*
 * Turns a reminder's severity and delivery codes into display words, with a fallback where a code
 * is not in the tables.
 */
import type { Tone } from '@/components/Status';

const severities: Record<string, readonly [Tone, string]> = {
  WARNING: ['waiting', '预警'],
  URGENT: ['refused', '紧急'],
};
/**
 * No severity and an unlisted one both read as a plain notice, ['running', '通知'].
 */
export const severityOf = (severity?: string) => severities[severity ?? ''] ?? (['running', '通知'] as const);

/**
 * A status missing here is shown as its raw code, and an empty one as "--".
 */
const deliveries: Record<string, string> = {
  PENDING: '待发送',
  SIMULATED: '模拟发送',
  SENT: '已发送',
  PARTIAL_FAILED: '部分失败',
  FAILED: '发送失败',
};
/** Whether a reminder has arrived, and whether it was read: "已发送 · 未读". */
export const deliveryText = ({ deliveryStatus = '', readStatus }: { deliveryStatus?: string; readStatus?: string }) =>
  `${deliveries[deliveryStatus] ?? (deliveryStatus || '--')} · ${readStatus === 'READ' ? '已读' : '未读'}`;
