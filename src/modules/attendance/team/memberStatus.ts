import type { Tone } from '@/components/Status';
import type { MemberRecord } from './api';

/** How a member can stand; the place in the list is the server's code. */
export const memberStatuses: readonly { label: string; tone: Tone }[] = [
  { label: '空闲', tone: 'waiting' },
  { label: '请假', tone: 'withdrawn' },
  { label: '外出', tone: 'running' },
  { label: '加班', tone: 'running' },
  { label: '补卡', tone: 'withdrawn' },
  { label: '在岗', tone: 'done' },
  { label: '迟到', tone: 'refused' },
  { label: '早退', tone: 'refused' },
  { label: '异常', tone: 'refused' },
];
const atWork = memberStatuses[5]!;

export const statusCode = (label: string) => memberStatuses.findIndex((status) => status.label === label);

/** A member with the words and the colour of their status. */
export type ShownMember = MemberRecord & { statusText: string; statusColor: Tone };
export function withStatus(member: MemberRecord): ShownMember {
  const { label, tone } = memberStatuses[member.userStatus ?? -1] ?? atWork;
  return { ...member, statusText: label, statusColor: tone };
}
