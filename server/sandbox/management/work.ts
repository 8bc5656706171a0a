import dayjs from 'dayjs';
import { dayRecord, draw, isWorkday, today } from '../attendance/attendance';
import { standing } from '../attendance/figures';
import type { Company, Person } from '../base/company';
import { dispatchesOn } from '../crm/plans/plans';
import { projectWorkOn } from '../projectManagement';
import { dispatchedTo } from '../taskDispatch/orders';

/** What people have to do on a day, from the places where it was planned: the CRM, the workshop's orders, the projects. */

const lines = ['1 号线装配', '2 号线装配', '3 号线装配', '注塑机看护', '端盖去毛刺', '木箱包装'];
const DAY = 8;

/** The days from one to another, at most a month of them. */
export const daysBetween = (first: string, last: string) =>
  Array.from({ length: Math.min(31, Math.max(0, dayjs(last).diff(first, 'day') + 1)) }, (_, index) =>
    dayjs(first).add(index, 'day').format('YYYY-MM-DD'),
  );

export interface Task {
  taskName: string;
  workHours: number;
}

const hoursBetween = (start: string, end = start) =>
  Math.round(dayjs(end.slice(0, 16)).diff(start.slice(0, 16), 'minute') / 6) / 10;

export function tasksOn(company: Company, person: Person, day: string): Task[] {
  if (!isWorkday(day)) return [];
  // The many operators stand at their lines, now and then without an order.
  if (person.position === '操作工') {
    const line = lines[Math.floor(draw(person.number) * lines.length)]!;
    return draw(`${person.number} ${day} order`) < 0.05 ? [] : [{ taskName: line, workHours: DAY }];
  }
  const planned = dispatchesOn(company, person, day).map(({ plan }) => ({
    taskName: plan.content,
    workHours: plan.isFullDay ? DAY : Math.min(DAY, hoursBetween(plan.planStartTime, plan.planEndTime)),
  }));
  const ofProjects = projectWorkOn(company, person, day).map(({ task, hours }) => ({
    taskName: task.name,
    workHours: hours,
  }));
  const orders = dispatchedTo(company, person).slice(0, 3);
  const left = Math.max(0, DAY - hoursOf([...planned, ...ofProjects]));
  const ordered = orders.map(({ jobName }) => ({
    taskName: jobName,
    workHours: Math.round((left / orders.length) * 10) / 10,
  }));
  const all = [...planned, ...ofProjects, ...ordered];
  // Who leads others is never without work.
  return all.length || person.role === 'employee' ? all : [{ taskName: '部门管理', workHours: DAY }];
}

export const hoursOf = (tasks: Task[]) =>
  Math.round(tasks.reduce((sum, { workHours }) => sum + workHours, 0) * 10) / 10;

/** How somebody's day stands: by attendance as far as it has come, and whether they have anything to do. */
export function statusesOn(company: Company, person: Person, day: string, tasks: Task[]) {
  const state = day <= today() ? standing(dayRecord(company, person, day)) : undefined;
  return [state !== '未打卡' && state, isWorkday(day) && !tasks.length && '空闲'].filter(Boolean);
}
