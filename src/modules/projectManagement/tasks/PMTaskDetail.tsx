import { useState } from 'react';
import type { Page } from '@/api/client';
import { firstRows } from '@/api/findRow';
import { asRead } from '@/components/asRead';
import { NorBtn } from '@/components/NorBtn';
import { useScreen } from '@/navigation/useScreen';
import { PAGE, ProjectApi, taskNow } from '../api';
import { TaskFacts } from '../parts/TaskCard';
import { TaskReports } from '../parts/TaskReports';
import { waitsForMe } from '../parts/task';
import type { Report, Task } from '../records';
import { passReports } from '../reports/pass';

/** A task with its reports; whoever they wait for passes them here, once they are read. */
export default function PMTaskDetail() {
  const { params, back } = useScreen<'PMTaskDetail'>();
  const [task, setTask] = useState(params.item);
  const pass = async (task: Task, { rows: reports, total }: Page<Report> = { rows: [] }) => {
    // Where all were shown, one that has come since counts too.
    const count = reports.length + (total === reports.length ? 1 : 0);
    await asRead(
      [task, reports] as const,
      () =>
        Promise.all([
          taskNow(task),
          firstRows((page, size) => ProjectApi.GetReportWorkDetail({ id: task.id }, page, size), count, PAGE),
        ]),
      ([now]) => {
        setTask(now ?? { ...task, approvalId: undefined });
      },
    );
    // Whatever came of it, the list knows.
    await passReports(task).finally(back);
  };
  return (
    <TaskReports
      task={task}
      footer={(answer) => task && waitsForMe(task) && <NorBtn text="通过" onPress={() => pass(task, answer)} />}
    >
      {task && <TaskFacts task={task} />}
    </TaskReports>
  );
}
