import { companyNow } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { grouped } from '@/utils/money';
import type { WatchedProject } from '../records';

const typeNames = ['商用', '自研', '日常'];
const attributeNames = ['售前', '正式', '运维'];

/** What a project is, as far as its codes are known. */
export const kindOf = ({ typeValue, attributeValue }: WatchedProject) =>
  [typeNames[typeValue ?? -1], attributeNames[attributeValue ?? -1]].filter(Boolean).join(' · ');

/** Ten thousands of yuan with one decimal at most. */
export const inTenThousands = (yuan: number) => Math.round(yuan / 1000) / 10;

/** Yuan with both decimals: "268,000.00". */
export const exactly = (yuan: number) => grouped(yuan, { least: 2 });

/** The budget with what was added to it, what is spent, and how much of it that is. */
export function costOf({ budgetCost, budgetAppendCost, usedBudgetCost }: WatchedProject) {
  const added = Number(budgetAppendCost) || 0;
  const whole = (Number(budgetCost) || 0) + added;
  const used = Number(usedBudgetCost) || 0;
  return { whole, planned: whole - added, added, used, isHigh: used > whole * 0.9 };
}

export const isPast = (day?: string | null) => !!day && dayjs(day).isBefore(dayjs(companyNow()), 'day');

/** Whole per cents of the planned hours that are used; more than planned is more than a hundred. */
export const shareUsed = ({ usedNumber = 0, maxNumber = 0 }: { usedNumber?: number; maxNumber?: number }) =>
  maxNumber ? Math.floor((usedNumber / maxNumber) * 100) : 0;

/** "3月1日 – 4月15日", or a dash while one of the days is missing. */
export const fullPeriod = (from?: string | null, to?: string | null) =>
  from && to ? DateUtils.daysWords(from, to) : '-';

/** The leaders first, the others in the order in which they came. */
export const inOrder = (members: readonly { realName?: string; isLeader?: boolean }[] = []) =>
  members
    .toSorted((one, other) => Number(!!other.isLeader) - Number(!!one.isLeader))
    .flatMap(({ realName }) => realName || []);
