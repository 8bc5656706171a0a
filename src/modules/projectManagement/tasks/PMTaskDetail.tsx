import { useState } from 'react';
import { asRead } from '@/components/asRead';
import { NorBtn } from '@/components/NorBtn';
import { emit } from '@/events/bus';
import { useScreen } from '@/navigation/useScreen';
import { PAGE, ProjectApi, taskNow } from '../api';
import { PMEvents } from '../events';
import { TaskFacts } from '../parts/TaskCard';
import { TaskReports } from '../parts/TaskReports';
import { waitsForMe } from '../parts/task';
import type { Report } from '../records';
import { passReports } from '../reports/pass';

/** A task with its reports; whoever they wait for passes them here, once they are read. */
export default function PMTaskDetail() {
  const { params, back } = useScreen<'PMTaskDetail'>();
  const [task, setTask] = useState(params.item);
  const load = (count: number) =>
    Promise.all([
      taskNow(task),
      ProjectApi.GetReportWorkDetail({ id: task.id }, 1, Math.max(count, PAGE)).then(({ rows }) => rows),
    ]);
  const pass = async (reports: Report[] = []) => {
    await asRead(
      [task, reports] as const,
      () => load(reports.length),
      ([now]) => {
        setTask(now ?? { ...task, approvalId: undefined });
        emit(PMEvents.REFRESH_PM_TASK_LIST);
      },
    );
    // Whatever came of it, the list knows.
    await passReports(task).finally(back);
  };
  return (
    <TaskReports
      task={task}
      footer={(answer) => waitsForMe(task) && <NorBtn text="通过" onPress={() => pass(answer?.rows)} />}
    >
      <TaskFacts task={task} />
    </TaskReports>
  );
}
