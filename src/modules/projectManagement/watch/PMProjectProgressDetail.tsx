/*
 * Shows a project's progress card, then its nodes as folds with the tasks of each inside. The
 * project itself comes with the route, so its card needs no request; only the nodes are loaded, by
 * the project's id. Pressing a task opens its detail screen with the task record as parameter.
 */
import { Fold } from '@/components/Fold';
import { Facts } from '@/components/FormRow';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { Status } from '@/components/Status';
import { useLoad } from '@/components/useLoad';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { ProjectApi } from '../api';
import { Due, TaskProgress } from '../parts/TaskCard';
import { inHours, period, statusOf } from '../parts/task';
import type { ProjectNode, Task } from '../records';
import { ProgressCard } from './ProgressCard';

/** A project node by node, each with its tasks. */
export default function PMProjectProgressDetail() {
  // May be missing, for which the card and the request below both check.
  const { item } = useScreen<'PMProjectProgressDetail'>().params;
  // Without an id this resolves to an empty list, so the page ends in the words for a project
  // without nodes and sends no request.
  const nodes = useLoad(async () => (item?.id ? ProjectApi.GetTaskProgress({ id: item.id }) : []));
  return (
    <Page>
      {item && <ProgressCard project={item} />}
      <h2 className="type-17 flex flex-wrap items-baseline justify-between px-1 pt-2 font-semibold">
        任务进度 <span className="type-13 font-normal text-soft">计划/已用工时（小时）</span>
      </h2>
      {nodes.data?.length ? (
        nodes.data.map((node, place) => <Node key={`${place} ${node.nodeName}`} {...node} />)
      ) : (
        <Missing of={nodes} place="page" empty="这个项目还没有节点" />
      )}
    </Page>
  );
}

/**
 * The figure puts planned hours before used ones, in the order that the heading above the list
 * announces; the two must change together. Missing hours count as 0, and a node without details
 * gets an empty list. The parent's key includes the place, since two nodes may bear the same name.
 */
const Node = ({ nodeName, chargePersonName, startTime, endTime, maxHour = 0, useHour = 0, details }: ProjectNode) => (
  <Fold title={nodeName} note={chargePersonName} figure={`${inHours(maxHour)}/${inHours(useHour)}`}>
    <div className="py-3">
      <Facts
        rows={[
          ['节点周期', period(startTime, endTime)],
          ['工时合计', `计划 ${inHours(maxHour)} 小时，已用 ${inHours(useHour)} 小时`],
        ]}
      />
      <ul className="mt-3 flex flex-col gap-2">
        {details?.map((task) => (
          <li key={task.id}>
            <TaskBox task={task} />
          </li>
        ))}
      </ul>
    </div>
  </Fold>
);

/**
 * The whole box is one button, which is why its title row is built of spans: HTML allows no block
 * elements such as div or p inside a button.
 */
const TaskBox = ({ task }: { task: Task }) => {
  // Either a pair of tone and words or nothing, in which case no status is drawn.
  const status = statusOf(task);
  return (
    <button
      type="button"
      onClick={() => void push('PMTaskDetail', { item: task })}
      className="block w-full rounded-m bg-page p-3 text-left active:opacity-60"
    >
      <span className="flex flex-wrap items-start gap-x-2">
        <span className="type-15 min-w-0 flex-1 basis-[8em] font-semibold wrap-anywhere">{task.name}</span>
        {status && <Status tone={status[0]}>{status[1]}</Status>}
      </span>
      <TaskProgress task={task} />
      <Due task={task} />
    </button>
  );
};
