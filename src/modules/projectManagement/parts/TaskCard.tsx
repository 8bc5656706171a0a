import type { ReactNode } from 'react';
import { Facts } from '@/components/FormRow';
import type { Tone } from '@/components/Status';
import { DateUtils } from '@/utils/DateUtils';
import { momentWords } from '@/utils/momentWords';
import type { Task } from '../records';
import { KeyPlace, OpenCard } from './OpenCard';
import { Progress } from './Progress';
import { hoursLeft, hoursOf, isLate, period, planOf, statusOf } from './task';

interface TaskCardProps {
  task: Task;
  /** In place of the task's own, such as how its grade stands; null for none. */
  status?: readonly [Tone, string] | null;
  onPress?: () => unknown;
  /** The key at the lower right. */
  children?: ReactNode;
}

/** A task in a list. */
export const TaskCard = ({ task, status = statusOf(task), onPress, children }: TaskCardProps) => (
  <OpenCard title={task.name} status={status} onPress={onPress}>
    <p className="type-13 text-soft">{task.taskPropertyName}</p>
    <TaskProgress task={task} />
    <div className="mt-1 flex flex-wrap items-center gap-x-3 gap-y-2">
      <Due task={task} />
      <KeyPlace>{children}</KeyPlace>
    </div>
  </OpenCard>
);

export const TaskProgress = ({ task }: { task: Task }) => (
  <span className="mt-1 block">
    <Progress done={task.progress ?? 0} colour={isLate(task) ? 'text-alert' : 'text-good'} />
  </span>
);

/** By when, how many hours are left, who handed it out, and since when. */
export const Due = ({ task }: { task: Task }) => {
  const [start, end] = planOf(task);
  return (
    <span className="type-13 min-w-0 flex-1 basis-[14em] text-soft">
      {end && (
        <span className={`type-15 block font-semibold ${isLate(task) ? 'text-alert' : 'text-ink'}`}>
          {DateUtils.dayWords(end)}截止
        </span>
      )}
      {[hoursLeft(task), task.dispatcherName && `${task.dispatcherName}派工`].filter(Boolean).join(' · ')}
      <span className="block empty:hidden">
        {[
          start && `${momentWords(start.slice(0, 10))}开始`,
          task.creationTime && `${momentWords(task.creationTime)}创建`,
        ]
          .filter(Boolean)
          .join(' · ')}
      </span>
    </span>
  );
};

/** A task as a record, on top of what was reported for it. */
export const TaskFacts = ({ task, status = statusOf(task) }: Pick<TaskCardProps, 'task' | 'status'>) => (
  <OpenCard title={task.name} status={status}>
    <TaskProgress task={task} />
    <div className="mt-2">
      <Facts
        rows={[
          ['任务来源', task.taskPropertyName],
          ['计划时间', period(...planOf(task))],
          ['派工人员', task.dispatcherName],
          ['工时', hoursOf(task)],
          ['创建时间', DateUtils.timeWords(task.creationTime)],
        ]}
      />
    </div>
  </OpenCard>
);
