import dayjs from 'dayjs';
import { isWorkday, today } from '../attendance/attendance';
import type { Company, Person } from '../base/company';
import { nodes, type Project, type ProjectTask, projects, reports, tasks } from './records';

/** How projects, their tasks and people stand. All of it is reckoned from the work reports. */

const sum = (numbers: number[]) => Math.round(numbers.reduce((all, each) => all + each, 0) * 100) / 100;

export const reportsOf = (company: Company, { id }: ProjectTask) =>
  reports(company).all.filter(({ taskId }) => taskId === id);

/** The hours that were reported for a task, and how far its newest passed report says it is. */
export function taskStanding(company: Company, task: ProjectTask) {
  const all = reportsOf(company, task);
  const progress = all.find(({ passed }) => passed)?.progress ?? 0;
  const isDone = progress === 100;
  return {
    progress,
    isDone,
    isBegun: all.length > 0,
    isOverdue: !isDone && !projects(company).find(task.projectId)?.suspended && task.end < today(),
    usedHours: sum(all.map(({ hours }) => hours)),
    waiting: all.filter(({ passed }) => !passed),
  };
}

export const tasksOf = (company: Company, { id }: Project) =>
  tasks(company).all.filter(({ projectId }) => projectId === id);
export const nodesOf = (company: Company, { id }: Project) =>
  nodes(company).all.filter(({ projectId }) => projectId === id);

type ProjectState = 'unstarted' | 'ongoing' | 'suspended' | 'completed';

/** What an hour of project work costs, in yuan. */
export const HOUR = 180;

export function projectStanding(company: Company, project: Project) {
  const parts = tasksOf(company, project).map((task) => ({ ...task, ...taskStanding(company, task) }));
  const planned = sum(parts.map(({ hours }) => hours));
  const progress = planned ? sum(parts.map((task) => (task.hours * task.progress) / planned)) : 0;
  const isCompleted = parts.length > 0 && parts.every(({ isDone }) => isDone);
  const state: ProjectState = isCompleted
    ? 'completed'
    : project.suspended
      ? 'suspended'
      : parts.some(({ isBegun }) => isBegun)
        ? 'ongoing'
        : 'unstarted';
  const usedHours = sum(parts.map((task) => task.usedHours));
  const current = parts.find(({ isDone }) => !isDone)?.nodeId;
  return {
    state,
    progress,
    plannedHours: planned,
    usedHours,
    usedCost: project.materials + usedHours * HOUR,
    /** The first node with something left to do; none once all is done. */
    currentNode: nodesOf(company, project).find(({ id }) => id === current),
    /** The day of the last report, once all is done. */
    completed: isCompleted
      ? parts
          .flatMap((task) => reportsOf(company, task))
          .map(({ day }) => day)
          .toSorted()
          .at(-1)
      : undefined,
    /** Late is what should be over and neither is nor rests. */
    isOverdue: !isCompleted && !project.suspended && project.end < today(),
    /** More hours than the tasks done so far were meant to take. */
    isOvertime: usedHours > sum(parts.map((task) => (task.isDone || task.isBegun ? task.hours : 0))),
  };
}

/** Those who lead a project or belong to one. */
export function projectStaff(company: Company): Person[] {
  const guids = new Set(projects(company).all.flatMap(({ leader, members }) => [leader, ...members]));
  return company.people.filter(({ userGuid }) => guids.has(userGuid));
}

/** What somebody is to do for projects on a day, with the hours of it: at most eight altogether. */
export function projectWorkOn(company: Company, { userGuid }: Person, day: string) {
  if (!isWorkday(day)) return [];
  const open = tasks(company).all.filter(
    ({ userId, start, end, projectId }) =>
      userId === userGuid && start <= day && day <= end && !projects(company).find(projectId)?.suspended,
  );
  const wanted = open.map((task) => ({ task, hours: task.hours / workdays(task.start, task.end) }));
  const share = Math.min(1, 8 / sum(wanted.map(({ hours }) => hours)));
  return wanted.map(({ task, hours }) => ({ task, hours: Math.round(hours * share * 10) / 10 }));
}

/** How many workdays lie between two days, both included; at least one. */
function workdays(from: string, to: string) {
  const length = dayjs(to).diff(from, 'day') + 1;
  const days = Array.from({ length }, (_, index) => dayjs(from).add(index, 'day').format('YYYY-MM-DD'));
  return Math.max(1, days.filter(isWorkday).length);
}
