/*
 * Lists finished tasks in two tabs, which ask the server for auditStatus WAITS or GRADED. A press
 * on a card opens the grade of a graded task, and the grading form for others. The 评审 button goes
 * by the task's own status instead, so a graded task that isn't DONE can still be graded anew.
 */
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { ProjectApi } from '../api';
import { TaskCard } from '../parts/TaskCard';
import { TaskTabs } from '../parts/TaskTabs';
import { DONE } from '../parts/task';
import type { Review } from '../records';
import { GRADED, reviewStatusOf, WAITS } from './review';

/** Finished tasks that one has handed out: to be graded, and graded. */
export default function PMTaskReviewList() {
  return (
    <TaskTabs<Review>
      labels={['待审核', '已审核']}
      load={(isGraded, query, page, size) =>
        ProjectApi.GetTaskCompletedAudit({ ...query, auditStatus: isGraded ? GRADED : WAITS }, page, size)
      }
      row={(item) => (
        <TaskCard
          task={item}
          status={reviewStatusOf(item)}
          onPress={() => push(item.auditStatus === GRADED ? 'PMTaskReviewDetail' : 'PMTaskReviewAdd', { item })}
        >
          {item.status !== DONE && (
            <NorBtn text="评审" look="plain" opens={() => push('PMTaskReviewAdd', { item })} className="min-w-20" />
          )}
        </TaskCard>
      )}
    />
  );
}
