import { companyToday } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import { listOf, numberOf, pickText, pickValue, type Raw } from '../../parts/values';

/** The people of the calendar, from whatever their records call their fields. */

export interface Task {
  id: string;
  name: string;
  hours?: number | string;
}

const NO_STATUS = '暂无考勤状态';
const HOURS = 'workHours hours duration manHour';

export const normalizeTaskList = (list: unknown): Task[] =>
  listOf<Raw | string>(list)
    .map((task, place): Task => {
      const id = `task-${place}`;
      if (typeof task === 'string') return { id, name: task };
      return {
        id: pickText(task, 'id taskId', id),
        name: pickText(task, 'taskName projectName name title description', '未命名任务'),
        hours: pickValue(task, HOURS),
      };
    })
    .filter(({ name }) => name);

export function getDailyStatusName(entry: Raw) {
  if (!Array.isArray(entry.statuses))
    return pickText(entry, 'statusName workStatusName attendanceStatusName', NO_STATUS);
  const names = entry.statuses.map((status) => String(status ?? '').trim()).filter(Boolean);
  return names.join('、') || NO_STATUS;
}

const TASKS = ['taskList', 'tasks', 'projectList', 'details'];
const tasksIn = (record: Raw) => normalizeTaskList(TASKS.map((name) => record[name]).find(Array.isArray));

const DAYS = [
  'calendar',
  'dailyStatusList',
  'dayStatusList',
  'workCalendar',
  'weekCalendar',
  'detailList',
  'scheduleList',
];
/** Somebody's days. What the day itself says of its tasks and hours wins over what was planned for it. */
export const normalizeDailyEntries = (person: Raw) =>
  listOf<Raw>(DAYS.map((name) => person[name]).find(Array.isArray)).map((entry) => {
    const day = (entry.dailyTask ?? {}) as Raw;
    const own = tasksIn(entry);
    return {
      // What names no day is about today.
      dateKey: DateUtils.format(
        pickValue(entry, 'date statDate workDate day startTime actualStartTime', companyToday()),
      ),
      statusName: getDailyStatusName(entry),
      hours: pickValue<number | string | undefined>(
        entry,
        `${HOURS} totalHours`,
        pickValue(day, 'workHours planHours'),
      ),
      tasks:
        [own, normalizeTaskList(day.actualTaskNames)].find((tasks) => tasks.length) ??
        normalizeTaskList(day.planTaskNames),
    };
  });

export type Tone = 'normal' | 'leave' | 'idle' | 'late' | 'danger' | 'unknown';
/** Beyond these hours a day is too long. */
const FULL = 8;
const tones: [RegExp, Tone][] = [
  [/^$|暂无考勤/, 'unknown'],
  [/请假|外出|出差/, 'leave'],
  [/空闲/, 'idle'],
  [/迟到|晚到/, 'late'],
  [/异常|逾期|超时|超负荷/, 'danger'],
];
/** How a day looks at a glance; the first thing that is true of it counts. */
export const getStatusTone = (statusName: string, hours?: number | string): Tone =>
  tones.find(([words]) => words.test(statusName))?.[1] ?? (Number(hours) > FULL ? 'danger' : 'normal');

/** A person as the calendar shows them on one day; what that day doesn't say, their own record does. */
export function normalizePersonItem(person: Raw, dateKey: string) {
  const day = normalizeDailyEntries(person).find((entry) => entry.dateKey === dateKey);
  const statusName = day?.statusName ?? getDailyStatusName(person);
  const totalHours = numberOf(day?.hours ?? pickValue(person, `totalHours ${HOURS}`));
  return {
    personName: pickText(person, 'personName userName memberName principalName name', '未知人员'),
    roleName: pickText(person, 'roleName position positionName postName principal jobName', '暂无岗位'),
    avatarUrl: pickText(person, 'avatarUrl faceImgUrl avatar headImg headUrl'),
    statusName,
    totalHours,
    tasks: day?.tasks.length ? day.tasks : tasksIn(person),
    tone: getStatusTone(statusName, totalHours),
  };
}
export type PersonItem = ReturnType<typeof normalizePersonItem>;
