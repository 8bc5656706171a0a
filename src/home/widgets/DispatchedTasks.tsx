/*
 * Loads the dispatched tasks, leaves out the special ones and draws a card for each of the rest,
 * with what is left, a progress bar and a report button. Bones or a failed card stand in while
 * there is no list.
 */
import { DispatchApi, type DispatchedTask } from '@/api/DispatchApi';
import { Card } from '@/components/Card';
import { NorBtn } from '@/components/NorBtn';
import { Status } from '@/components/Status';
import { useLoad } from '@/components/useLoad';
import { useOpener } from '@/navigation/useRoutes';
import { CardBones, Cards, FailedCard } from './parts';
import { taskProgress } from './task';

/**
 * The `jobType` that the load filters out.
 */
const SPECIAL = 2;

/** The work that was dispatched to the person, each with the way to report it. Special tasks are reported elsewhere. */
export default function DispatchedTasks() {
  const { data, loading, failed, reload } = useLoad(async () => {
    const tasks = await DispatchApi.GetProTaskJobListWorkData({ JobType: 3 });
    // An answer that is no array rejects the load here with a message of its own, before `filter`
    // is called on it.
    if (!Array.isArray(tasks)) throw new Error('no list of tasks');
    return tasks.filter(({ jobType }) => jobType !== SPECIAL);
  });
  // An empty list is truthy and passes this check: `Cards` is then drawn without children and
  // keeps an empty list of heights, so the next bones for `tasks` take no room.
  if (!data)
    return loading ? (
      <CardBones of="tasks" heights={[168]} />
    ) : (
      failed && <FailedCard error={failed} title="我的任务" onRetry={reload} />
    );
  return (
    <Cards of="tasks">
      {data.map((task) => (
        <TaskCard key={task.id} task={task} />
      ))}
    </Cards>
  );
}

const TaskCard = ({ task }: { task: DispatchedTask }) => {
  // `left` is shown as it comes; `percent` sets the bar's width and is rounded just for
  // `aria-valuenow`.
  const { left, percent } = taskProgress(task);
  // Without an opener the report button is left out. With one, the screen gets a copy of the task
  // in which `checkModel` is 0, whatever the task held before.
  const report = useOpener('PGReportingWorkAdd');
  return (
    <Card>
      <div className="flex flex-wrap items-start gap-2">
        <h2 className="type-17 min-w-0 flex-1 basis-[8em] font-semibold break-words">{task.jobName}</h2>
        <Status tone="running">NICE</Status>
      </div>
      {task.memo && <p className="type-13 mt-1 text-soft">{task.memo}</p>}
      <div className="mt-3 flex flex-wrap items-center gap-3">
        <div className="min-w-0 flex-1 basis-[9em]">
          <p className="type-15 text-soft">
            剩余 <strong className="font-semibold text-ink">{left}</strong>
          </p>
          <div
            role="progressbar"
            aria-label="已完成"
            aria-valuenow={Math.round(percent)}
            className="mt-2 h-1.5 overflow-hidden rounded-full bg-fill"
          >
            <div className="h-full rounded-full bg-select" style={{ width: `${percent}%` }} />
          </div>
        </div>
        {report && (
          <NorBtn
            text="立即报工"
            look="plain"
            onPress={() => report({ selectedTaskItem: { ...task, checkModel: 0 } })}
          />
        )}
      </div>
    </Card>
  );
};
