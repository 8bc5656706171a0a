import { me } from '@/api/me';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { ProjectApi } from '../api';
import { Due } from '../parts/TaskCard';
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
      rowKey={({ id }) => id}
      text={({ name }) => name}
      note={(task) => (
        <>
          <span className="block">{task.projectName}</span>
          <Due task={task} />
        </>
      )}
      search={{ placeholder: '请输入搜索内容' }}
      chosen={selectedTaskItem}
      onPick={useAnswer<'PMTaskListSelected'>()}
    />
  );
}
