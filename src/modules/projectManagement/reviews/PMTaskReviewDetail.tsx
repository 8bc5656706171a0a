/*
 * Shows a graded task from the item the route was opened with, without asking for its grade again.
 * TaskReports gets the same item and frames the facts and the grade.
 */
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { yuan } from '@/components/Yuan';
import { useScreen } from '@/navigation/useScreen';
import { TaskFacts } from '../parts/TaskCard';
import { TaskReports } from '../parts/TaskReports';
import { reviewStatusOf } from './review';

/** A graded task: its grade, and what was reported for it. */
export default function PMTaskReviewDetail() {
  // Without an item the facts and the deduction are left out; an item without an amount shows a
  // deduction of 0.
  const { item } = useScreen<'PMTaskReviewDetail'>().params;
  return (
    <TaskReports task={item}>
      {item && <TaskFacts task={item} status={reviewStatusOf(item)} />}
      <Card title="评审">
        <Facts
          rows={[
            ['评分', item?.evaluationGrade],
            item && ['扣款金额', yuan(item.amount ?? 0)],
            ['评语', item?.auditIdea],
          ]}
        />
      </Card>
    </TaskReports>
  );
}
