import type { ReactNode } from 'react';
import { ListScreen, type ListScreenProps } from '@/components/list/ListScreen';
import { PAGE, ProjectApi } from '../api';
import type { Report, Task } from '../records';
import { ReportCard } from './ReportCard';

interface TaskReportsProps extends Pick<ListScreenProps<Report>, 'footer'> {
  /** Without it, or without its id, there is nothing to ask for. */
  task?: Pick<Task, 'id'>;
  /** Stands over the reports. */
  children: ReactNode;
}

/** A task's screen: what is known of it, and everything that was reported for it. */
export const TaskReports = ({ task, children, footer }: TaskReportsProps) => (
  <ListScreen<Report>
    load={async (_, page, size) =>
      task?.id ? ProjectApi.GetReportWorkDetail({ id: task.id }, page, size) : { rows: [] }
    }
    size={PAGE}
    rowKey={({ id }) => id}
    row={(report) => <ReportCard report={report} />}
    top={
      <>
        {children}
        <h2 className="type-17 px-1 pt-2 font-semibold">报工记录</h2>
      </>
    }
    empty={<p className="type-15 px-1 text-soft">还没有人报工</p>}
    footer={footer}
  />
);
