import dayjs from 'dayjs';
import { type Application, isActive, mine } from './attendance/applications';
import type { Company, Person } from './base/company';
import { refuse } from './base/sandbox';

/** The types of leave, and what is left of them. */

export const leaveTypes: { name: string; isSubTime: boolean; days?: number; memo?: string }[] = [
  { name: '年假', isSubTime: false, days: 8 },
  { name: '调休', isSubTime: true },
  { name: '事假', isSubTime: false, memo: '不计薪' },
  { name: '病假', isSubTime: false, memo: '需证明' },
  { name: '婚假', isSubTime: false, days: 10 },
  { name: '产检假', isSubTime: false, memo: '需证明' },
];

const sum = (list: Application[]) => list.reduce((total, { timeLength }) => total + timeLength, 0);

/** What is left of a leave type this year, in days; nothing for a type without a limit. */
export function daysLeft(company: Company, person: Person, name: string) {
  const days = leaveTypes.find((each) => each.name === name)?.days;
  const year = dayjs().format('YYYY');
  const taken = mine(company, person).filter(
    (each) => each.type === 'Proposal' && each.detail === name && isActive(each) && each.startTime.startsWith(year),
  );
  return days && days - sum(taken) / 8;
}

/** The hours of approved overtime that no time off has used up yet. */
export function overtimeLeft(company: Company, person: Person) {
  const own = mine(company, person).filter(isActive);
  const earned = own.filter(({ type, status }) => type === 'OverWork' && status === 'Passed');
  return sum(earned) - sum(own.filter(({ type, detail }) => type === 'Proposal' && detail === '调休'));
}

/** Refuses leave for which nothing is left. */
export function checkLeave(company: Company, person: Person, type: string, hours: number) {
  const left = daysLeft(company, person, type);
  if (!leaveTypes.some(({ name }) => name === type)) refuse('没有这种假期');
  if (!hours) refuse('所选时间都是休息日，不需要请假');
  if (left !== undefined && hours / 8 > left) refuse(`${type}只剩 ${left} 天，不够这次申请`);
  if (type === '调休' && hours > overtimeLeft(company, person)) refuse('可调休的加班时长不足');
}
