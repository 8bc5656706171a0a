import dayjs from 'dayjs';
import { isWorkday } from '../attendance/attendance';
import { collection } from '../base/collection';
import type { Company } from '../base/company';

/** What the company's projects consist of. People are named by their `userGuid`, days as `YYYY-MM-DD`, money in yuan. */

export interface Project {
  id: string;
  name: string;
  customer: string;
  industry: string;
  sales: string;
  leader: string;
  members: string[];
  /** 0 for a customer, 1 development of one's own, 2 daily work. */
  type: number;
  /** 0 before the sale, 1 formal, 2 in operation. */
  attribute: number;
  start: string;
  end: string;
  /** Since when it rests. */
  suspended?: string;
  contract: number;
  budget: number;
  addedBudget: number;
  materials: number;
  followers: string[];
}

export interface ProjectNode {
  id: string;
  projectId: string;
  name: string;
  charge: string;
  start: string;
  end: string;
}

export interface ProjectTask {
  id: string;
  projectId: string;
  nodeId: string;
  name: string;
  userId: string;
  dispatcher: string;
  start: string;
  end: string;
  /** Planned. */
  hours: number;
  creationTime: string;
  /** The grade, once whoever handed it out has given it. */
  review?: { grade: string; amount: string; idea: string };
}

export interface WorkReport {
  id: string;
  taskId: string;
  userId: string;
  day: string;
  /** `YYYY-MM-DD HH:mm:ss`. */
  start: string;
  end: string;
  hours: number;
  /** Per cent of the task that was done by then. */
  progress: number;
  remarks: string;
  files: { blobFileId?: string; filePath: string; fileName?: string }[];
  copies: { userId: string; realName: string }[];
  passed: boolean;
  /** Another one each time that it is handed in, so that nobody passes what they haven't read. */
  ticket: number;
}

const dayFromNow = (days: number) => dayjs().add(Math.round(days), 'day').format('YYYY-MM-DD');

type Line = [
  name: string,
  /** Begins the names of its tasks. */
  short: string,
  customerAndIndustry: string,
  type: number,
  attribute: number,
  leaderAndMembers: string,
  /** In days from now. */
  from: number,
  to: number,
  /** Of its eight tasks. */
  done: number,
  /** Contract, budget, what was added to it, materials: in ten thousands. */
  money: string,
];

const lines: Line[] = [
  [
    '减速箱 GB-210 试产',
    'GB-210',
    '恒越机电 工程机械',
    0,
    1,
    '20107 20418 20419 20420 50417',
    -40,
    24,
    4.7,
    '86 48 6 21.4',
  ],
  ['3 号线提速 15%', '3 号线', '制造部 产线改造', 1, 1, '20107 20418 20107 20419', -30, 50, 2.5, '0 18 0 3.2'],
  ['出口订单包装改进', '出口包装', '恒越机电 包装物流', 0, 2, '20108 20418 20421', -60, -4, 6.6, '22 9.6 1.2 8.1'],
  ['华阳模具夹具验收', '华阳夹具', '华阳模具 模具', 0, 1, '30101 30211 30212 20420', -25, 30, 3.4, '35 16 0 5.8'],
  ['来料检验数字化', '来料检验', '质量部 信息化', 1, 1, '10001 50417 20421', -12, 78, 0.8, '0 24 0 2.6'],
  ['注塑车间能耗监测', '能耗监测', '注塑车间 产线改造', 1, 2, '20108 20420 20421', -70, -10, 3.6, '0 9.6 0 3.4'],
  ['远帆电子外壳首批交付', '外壳首批', '远帆电子 电子', 0, 1, '20108 20421 50417 20420', -20, 40, 2.2, '58 31 4 15.2'],
  ['仓库货架年度保养', '货架保养', '制造部 包装物流', 2, 2, '20107 20419', 7, 35, 0, '0 2.4 0 0'],
  ['恒越机电 检测工位改造', '检测工位', '恒越机电 工程机械', 0, 0, '30101 30211 20420', 12, 90, 0, '45 18 0 0'],
  ['装配工位防错改造', '防错改造', '制造部 产线改造', 1, 1, '20107 20419 20418', -50, 20, 2, '0 7.5 0 1.9'],
  ['远帆电子支架开模', '支架开模', '远帆电子 电子', 0, 1, '20108 20420 50417', -85, -22, 8, '27 12 0 6.3'],
  ['车间看板上线', '车间看板', '制造部 信息化', 1, 1, '20107 20418 20419', -75, -30, 8, '0 6 0 1.1'],
];

/** By how much the hours of some surpass the plan, and since how many days another rests. */
const surplus: Record<string, number> = { 出口包装: 0.4, 外壳首批: 0.5 };
const resting: Record<string, number> = { 防错改造: -14 };

const samples = lines.map(([name, short, about, type, attribute, people, from, to, done, money]) => {
  const [customer = '', industry = ''] = about.split(' ');
  const [leader = '', ...members] = people.split(' ');
  return { name, short, customer, industry, type, attribute, leader, members, from, to, done, money };
});
type Sample = (typeof samples)[number];

const ten = 10_000;

export const projects = collection<Project>('project', ({ guidOf }) =>
  samples.map(({ short, leader, members, from, to, done: _, money, ...about }, index) => {
    const [contract = 0, budget = 0, addedBudget = 0, materials = 0] = money.split(' ').map((sum) => Number(sum) * ten);
    return {
      ...about,
      ...{ contract, budget, addedBudget, materials },
      id: String(index + 1),
      sales: guidOf('30101'),
      leader: guidOf(leader),
      members: members.map(guidOf),
      start: dayFromNow(from),
      end: dayFromNow(to),
      suspended: resting[short] === undefined ? undefined : dayFromNow(resting[short]),
      followers: index % 2 || index > 2 ? [] : [guidOf('10001')],
    };
  }),
);

const course = [
  ['方案设计', '图纸会审', '工艺方案'],
  ['采购制作', '外购件跟单', '夹具制作'],
  ['装配调试', '电气接线', '联机调试'],
  ['试产验收', '首件检验报告', '操作手册校对'],
] as const;
const TASKS = 8;

/** The day after a part of the project's time. */
const dayIn = ({ from, to }: Sample, part: number) => dayFromNow(from + (to - from) * part);

/** The four nodes of each project, in their order. */
export const nodes = collection<ProjectNode>('projectNode', ({ guidOf }) =>
  samples.flatMap((sample, index) =>
    course.map(([name], place) => ({
      id: `${index + 1}0${place + 1}`,
      projectId: String(index + 1),
      name,
      charge: guidOf((place % 2 && sample.members[0]) || sample.leader),
      start: dayIn(sample, place / course.length),
      end: dayIn(sample, (place + 1) / course.length),
    })),
  ),
);

export const tasks = collection<ProjectTask>('projectTask', ({ guidOf }) =>
  samples.flatMap((sample, index) =>
    course.flatMap(([, ...names], place) =>
      names.map((name, half): ProjectTask => {
        const number = place * 2 + half;
        const { leader, members } = sample;
        const isGraded = number + 2 < sample.done;
        return {
          id: `${index + 1}1${number + 1}`,
          projectId: String(index + 1),
          nodeId: `${index + 1}0${place + 1}`,
          name: `${sample.short} ${name}`,
          userId: guidOf(members[number % members.length]!),
          dispatcher: guidOf(leader),
          start: dayIn(sample, number / TASKS),
          end: dayIn(sample, (number + 1) / TASKS),
          hours: [16, 24, 12][(index + number) % 3]!,
          creationTime: `${dayIn(sample, 0)} 09:${String(10 + number * 5)}:00`,
          review: isGraded ? { grade: number % 3 ? '良好' : '优秀', amount: '0', idea: '按计划完成' } : undefined,
        };
      }),
    ),
  ),
);

/** Who did how much of each task so far: on workdays before today, one task a day. */
function pastReports(company: Company): WorkReport[] {
  const taken = new Set<string>();
  const freeDay = (userId: string, latest: string) => {
    let day = dayjs(latest);
    while (!isWorkday(day.format('YYYY-MM-DD')) || taken.has(`${userId} ${day.format('YYYY-MM-DD')}`))
      day = day.subtract(1, 'day');
    taken.add(`${userId} ${day.format('YYYY-MM-DD')}`);
    return day.format('YYYY-MM-DD');
  };
  const reports = tasks(company).all.flatMap((task) => {
    const sample = samples[Number(task.projectId) - 1]!;
    const part = Math.min(1, Math.max(0, sample.done - (Number(task.id.at(-1)) - 1)));
    const hours = Math.round(task.hours * part * (1 + (surplus[sample.short] ?? 0)) * 2) / 2;
    const count = Math.ceil(hours / 8);
    const latest = [task.end, dayFromNow(resting[sample.short] ?? -1)].toSorted()[0]!;
    const days = Array.from({ length: count }, () => freeDay(task.userId, latest)).toSorted();
    return days.map((day, index) => {
      const used = index < count - 1 ? 8 : hours - 8 * (count - 1);
      const isLast = index === count - 1;
      return {
        taskId: task.id,
        userId: task.userId,
        day,
        start: `${day} 08:30:00`,
        end: dayjs(`${day} 08:30:00`).add(used, 'hour').format('YYYY-MM-DD HH:mm:ss'),
        hours: used,
        progress: isLast ? Math.round(part * 100) : Math.round(((part * (index + 1)) / count) * 20) * 5,
        remarks: isLast && part === 1 ? '已完成，请审核' : '按计划推进',
        files: [],
        copies: [],
        // The newest word on a task that is under way still waits.
        passed: part === 1 || !isLast || task.userId === task.dispatcher,
      };
    });
  });
  return reports
    .toSorted((one, other) => one.start.localeCompare(other.start))
    .map((report, index) => ({ ...report, id: String(index + 1), ticket: index + 1 }));
}

/** Newest first. */
export const reports = collection<WorkReport>('projectReport', (company) => pastReports(company).reverse());
