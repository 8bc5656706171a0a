import { companyNow } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import type { ProjectStatus } from '../../parts/api';
import type { Labelled } from '../../parts/FigureCard';

export type StatusType = 'unstarted' | 'ongoing' | 'suspended' | 'completed' | 'overdue';

interface StatusKind {
  /** What a project's state is called where projects are kept, and here. */
  names: readonly string[];
  title: string;
  about: string;
  progressTitle?: string;
  milestonesTitle?: string;
}
export const statusKinds: Record<StatusType, StatusKind> = {
  unstarted: { names: ['未开始', '未开启'], title: '未开启的项目', about: '正在准备', milestonesTitle: '准备进度节点' },
  ongoing: { names: ['进行中'], title: '进行中的项目', about: '正在执行' },
  suspended: {
    names: ['搁置', '已暂停'],
    title: '已暂停的项目',
    about: '暂时停下',
    progressTitle: '项目进度（暂停前）',
  },
  completed: { names: ['已完成'], title: '已完成的项目', about: '全部任务都已完成' },
  overdue: { names: [], title: '超期的项目', about: '过了计划结束时间', progressTitle: '项目进度（超期）' },
};
const kinds = Object.entries(statusKinds) as [StatusType, StatusKind][];
export const kindOf = (type?: string) => kinds.find(([kind]) => kind === type)?.[0] ?? 'unstarted';
/** Nothing for a state that isn't known here, such as 已归档: its projects can't be asked for. */
export const statusTypeOf = (name: string) => kinds.find(([, { names }]) => names.includes(name))?.[0];

/** Whole days between two times, whichever comes first; nothing where one is missing. */
export function computeDayDiff(a?: string, b?: string) {
  const [one, other] = [a, b].map((time) => dayjs(time ?? null).startOf('day'));
  return one!.isValid() && other!.isValid() ? Math.abs(one!.diff(other, 'day')) : undefined;
}
const days = (count?: number, before = '') => (count === undefined ? '' : `${before}${count}天`);
const formatDate = (time?: string) => (time ? DateUtils.dayWords(time) : '');

/** When a project was finished, against when it should have been. */
function actualFinish({ completionTime, endTime }: ProjectStatus): Labelled {
  const apart = computeDayDiff(completionTime, endTime);
  const inTime = apart !== undefined && !dayjs(completionTime).isAfter(endTime, 'day');
  const note = apart === undefined ? '' : `（${inTime ? '提前' : '延期'}${apart}天）`;
  return ['实际结束时间', formatDate(completionTime) + note, inTime ? 'text-good' : 'text-alert'];
}

/** What there is to say of a project depends on how it stands. */
export function fieldsOf(record: ProjectStatus, type: StatusType, now = dayjs(companyNow()).format()): Labelled[] {
  const { startTime, endTime, completionTime, principal = '', overdueDays } = record;
  const leader: Labelled = ['负责人', principal];
  const end: Labelled = ['计划结束时间', formatDate(endTime)];
  const sinceStart = computeDayDiff(now, startTime);
  switch (type) {
    case 'unstarted':
      return [
        ['计划开启时间', formatDate(startTime)],
        leader,
        // Before its day has come nothing can be late: the days count down to it.
        startTime && startTime > now ? ['距离开启', days(sinceStart)] : ['准备时长', days(sinceStart, '已准备')],
      ];
    case 'suspended':
      return [['暂停时间', formatDate(startTime)], leader, ['暂停天数', days(sinceStart, '已暂停'), 'text-warm']];
    case 'completed':
      return [
        end,
        leader,
        ['投入人天', days(computeDayDiff(completionTime || endTime, startTime))],
        actualFinish(record),
      ];
    case 'overdue':
      return [end, leader, ['超期天数', days(overdueDays ?? computeDayDiff(now, endTime), '已超期'), 'text-alert']];
    default:
      return [end, leader, ['投入人天', days(sinceStart)]];
  }
}
