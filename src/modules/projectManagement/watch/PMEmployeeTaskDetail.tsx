/*
 * Shows one employee's figures above a paged list of that person's project tasks. The route
 * parameters feed both: the user id goes into each request, and the whole object is spread into
 * the figures at the top. A task without an id is keyed by project, task and end time together.
 */
import { ListScreen } from '@/components/list/ListScreen';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { PAGE, ProjectApi } from '../api';
import { OpenCard } from '../parts/OpenCard';
import { Progress } from '../parts/Progress';
import { inHours } from '../parts/task';
import type { EmployeeTask } from '../records';
import { EmployeeFigures } from './EmployeeCard';
import { shareUsed } from './figures';

/** What one employee has to do for projects. */
export default function PMEmployeeTaskDetail() {
  // Whoever opens this screen must pass the employee's figures along with the user id, since the
  // top is drawn from these parameters and not from the loaded tasks.
  const { params } = useScreen<'PMEmployeeTaskDetail'>();
  return (
    <ListScreen<EmployeeTask>
      load={(_, page, size) => ProjectApi.GetUserDetailInAnalysis({ userId: params.userId }, page, size)}
      size={PAGE}
      empty="没有项目任务"
      rowKey={({ id, projectName, taskName, endTime }) => id ?? `${projectName} ${taskName} ${endTime}`}
      top={<EmployeeFigures {...params} />}
      row={(task) => <UsedHours {...task} />}
    />
  );
}

/** Here progress means the share of the planned hours. */
const UsedHours = (task: EmployeeTask) => {
  // The flag alone decides status and colour, not the share: 12 of 8 planned hours make 150 per
  // cent, yet without the flag the card still reads 进度正常.
  const { taskName, isException, usedNumber = 0, maxNumber = 0, projectName, endTime } = task;
  return (
    <OpenCard title={taskName} status={isException ? ['refused', '进度异常'] : ['done', '进度正常']}>
      <p className="type-13 text-soft">{projectName}</p>
      <div className="mt-1">
        <Progress done={shareUsed(task)} colour={isException ? 'text-alert' : 'text-good'} />
      </div>
      <p className="type-13 flex flex-wrap justify-between gap-x-2 text-soft">
        <span>
          已用 {inHours(usedNumber)} / {inHours(maxNumber)} 小时
        </span>
        {endTime && <span>计划 {DateUtils.dayWords(endTime)}完成</span>}
      </p>
    </OpenCard>
  );
};
