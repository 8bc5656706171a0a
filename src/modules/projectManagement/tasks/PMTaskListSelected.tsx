/*
 * Offers a searchable, paged list of tasks and answers with the one picked. The tasks are those of
 * operatorGuid, or of the signed-in user, whom me() is asked for, when none is given. An empty
 * search is sent as undefined, so no filter goes out.
 */
import { me } from '@/api/me';
import { PickScreen } from '@/components/pickers/PickScreen';
import { Status } from '@/components/Status';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { PAGE, ProjectApi } from '../api';
import { Due, TaskProgress } from '../parts/TaskCard';
import { statusOf } from '../parts/task';
import type { Task } from '../records';

/** Chooses one of somebody's open tasks, such as for a sign-in outside. */
export default function PMTaskListSelected() {
  const { selectedTaskItem, operatorGuid } = useScreen<'PMTaskListSelected'>().params;
  return (
    <PickScreen<Task>
      load={async ({ search }, page, size) =>
        ProjectApi.GetAllTaskForTaskMode(
          { filter: search || undefined, operatorGuid: operatorGuid ?? (await me()).userGuid },
          page,
          size,
        )
      }
      size={PAGE}
      rowKey={({ id }) => id}
      text={(task) => <Name task={task} />}
      note={(task) => (
        <>
          <span className="block">{task.projectName}</span>
          <TaskProgress task={task} />
          <Due task={task} />
        </>
      )}
      search={{ placeholder: '请输入搜索内容' }}
      chosen={selectedTaskItem}
      onPick={useAnswer<'PMTaskListSelected'>()}
    />
  );
}

/**
 * The name grows into the free width from a basis of 8em, so on a narrow row the status wraps
 * below it. No mark is drawn where statusOf gives nothing.
 */
const Name = ({ task }: { task: Task }) => {
  const status = statusOf(task);
  return (
    <span className="flex flex-wrap items-start gap-x-2">
      <span className="min-w-0 flex-1 basis-[8em]">{task.name}</span>
      {status && <Status tone={status[0]}>{status[1]}</Status>}
    </span>
  );
};
