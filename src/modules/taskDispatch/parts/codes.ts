import type { Option } from '@/components/form/fields';
import type { Tone } from '@/components/Status';
import { APPROVED, HOURS, PIECES, SPECIAL, VOID, WAITING } from '../records';

/** The codes of the dispatching back ends in words. */

export const jobTypes: Option[] = [
  { value: 0, label: '常规任务' },
  { value: 1, label: '临时任务' },
  { value: 2, label: '特殊任务' },
];

export const proTypes: Option[] = [
  { value: PIECES, label: '计件任务' },
  { value: HOURS, label: '计时任务' },
  { value: SPECIAL, label: '特殊任务' },
];

export const workTimeTypes: Option[] = [
  { value: 0, label: '工作日报工' },
  { value: 1, label: '工作日加班' },
  { value: 2, label: '周末加班' },
  { value: 3, label: '节假日加班' },
];

/** Where a report stands. */
export const states: Record<number, readonly [Tone, string]> = {
  [WAITING]: ['waiting', '待审批'],
  [APPROVED]: ['done', '已审批'],
  [VOID]: ['withdrawn', '作废'],
};

export const wordOf = (options: Option[], code?: number | null) =>
  options.find(({ value }) => value === code)?.label ?? '';

export const unitOf = (proType?: number | null) => (proType === HOURS ? '小时' : '件');

/** What a piece or an hour pays, with all its decimals: "¥0.125/件". */
export const rateWords = ({ proPrice, proType }: { proPrice?: number; proType?: number }) =>
  `¥${proPrice ?? '--'}/${proType === HOURS ? '小时' : '件'}`;
