import type { Channel, InvitationRow } from '../api';

/** A state tab: its title, and the state that it asks for. */
export type StateTab = readonly [title: string, auditStatus: number];

interface ChannelTexts {
  /** Heads an invitation of this channel. */
  title: string;
  list: 'FKWXVisitorApplyList' | 'FKPosterVisitorApplyList' | 'FKSceneVisitorApplyList';
  tabs: readonly StateTab[];
}

export const TO_COMPLETE = 0;
export const WAITING = 1;
export const APPROVED = 2;
export const EXPIRED = 4;
export const ALL = -1;

const rest: StateTab[] = [
  ['已审批', APPROVED],
  ['已过期', EXPIRED],
  ['全部', ALL],
];

/** The three ways in which an invitation comes about. */
export const channels: Record<Channel, ChannelTexts> = {
  0: {
    title: '海报邀请详情',
    list: 'FKPosterVisitorApplyList',
    tabs: [['待完善', TO_COMPLETE], ['待审批', WAITING], ...rest],
  },
  1: { title: '微信邀请详情', list: 'FKWXVisitorApplyList', tabs: [['等待审批', WAITING], ...rest] },
  2: { title: '现场登记详情', list: 'FKSceneVisitorApplyList', tabs: [['等待审批', WAITING], ...rest] },
};

/** Somebody still has to do something about these. */
export const waits = (auditStatus: number) => auditStatus === TO_COMPLETE || auditStatus === WAITING;

/** How each state is marked, and its name where the server doesn't give one. */
export const states = [
  ['waiting', '待完善'],
  ['waiting', '待审批'],
  ['done', '已审批'],
  ['refused', '已拒绝'],
  ['withdrawn', '已过期'],
] as const;

/** Where an invitation stands, in the server's words if it has any. */
export function statusOf({ auditStatus, auditStatusName }: Pick<InvitationRow, 'auditStatus' | 'auditStatusName'>) {
  const [tone = 'running', name] = states[auditStatus] ?? [];
  const word = auditStatusName || name;
  return word ? ([tone, word] as const) : undefined;
}
