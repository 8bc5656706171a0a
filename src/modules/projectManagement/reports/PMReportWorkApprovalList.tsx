/*
 * Lists tasks in two tabs, with the tab passed to GetAllTask as isCompleted. One test, waitsForMe,
 * decides both the mark 有新报工 and the 通过 button, so the two come and go together. A press on the
 * card opens the task with its reports, while the button hands passReports to deed without opening
 * them.
 */
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { told } from '@/utils/told';
import { ProjectApi } from '../api';
import { TaskCard } from '../parts/TaskCard';
import { TaskTabs } from '../parts/TaskTabs';
import { waitsForMe } from '../parts/task';
import { passReports } from './pass';

/** Tasks with what was reported for them; those with something to pass stand first. */
export default function PMReportWorkApprovalList() {
  return (
    <TaskTabs
      labels={['待审核', '已审核']}
      load={(isCompleted, query, page, size) => ProjectApi.GetAllTask({ ...query, isCompleted }, page, size)}
      row={(item, deed) => (
        <TaskCard
          task={item}
          status={waitsForMe(item) ? ['waiting', '有新报工'] : undefined}
          onPress={() => push('PMTaskDetail', { item })}
        >
          {waitsForMe(item) && (
            <NorBtn
              text="通过"
              look="plain"
              spoken={told`通过${item.name}的报工`}
              onPress={deed({ send: passReports })}
            />
          )}
        </TaskCard>
      )}
    />
  );
}
