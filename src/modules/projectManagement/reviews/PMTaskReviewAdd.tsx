/*
 * Grades a task and sends the grade as an approval. On opening, the form asks reviewNow for the
 * present state, falls back to the item it was given where that yields nothing, and fills its
 * fields from the result. The draft keeps that task, so sending uses the approvalId and
 * approvalType read at that time. The task shown on top, and opened from there, goes without these
 * two.
 */
import { refusal } from '@/api/ApiException';
import { Card } from '@/components/Card';
import { FormRow } from '@/components/FormRow';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { cents, inYuan } from '@/utils/money';
import { ProjectApi, reviewNow } from '../api';
import { TaskFacts } from '../parts/TaskCard';
import type { Review } from '../records';
import { GRADED, isAmount } from './review';

interface Draft {
  task: Review;
  grade?: string;
  amount: string;
  comment: string;
}

/**
 * The name serves as both value and label, so the word on the screen is the one that is sent as
 * evaluationGrade.
 */
const grades = ['优秀', '良好', '合格', '不合格'].map((name) => ({ value: name, label: name }));

/** Grades a finished task. */
export default function PMTaskReviewAdd() {
  const { item } = useScreen<'PMTaskReviewAdd'>().params;
  return (
    <RecordForm<Draft>
      // One that was graded already when it was opened may be graded anew.
      decides={({ task }) => item?.auditStatus === GRADED || task.auditStatus !== GRADED}
      initial={async () => {
        // The parameters may lack a task; opening then ends in a refusal instead of a form that
        // has nothing to send.
        if (!item?.id) throw refusal('没有要评审的任务');
        const task = (await reviewNow(item)) ?? item;
        // An empty grade becomes undefined, so it counts as not chosen yet. A missing amount
        // becomes '0', which isAmount accepts, so no deduction need be typed.
        return {
          task,
          grade: task.evaluationGrade || undefined,
          amount: task.amount ? inYuan(cents(task.amount)) : '0',
          comment: task.auditIdea ?? '',
        };
      }}
      top={({ task: { approvalId: _, approvalType: __, ...task } }) => (
        <>
          <TaskFacts task={task} />
          <Card className="px-4 py-1">
            <FormRow label="报工记录" onPress={() => void push('PMTaskDetail', { item: task })}>
              查看
            </FormRow>
          </Card>
        </>
      )}
      groups={[
        {
          title: '打分',
          fields: [{ name: 'grade', label: '打分', kind: 'choice', options: grades, required: '请选择打分' }],
        },
        {
          fields: [
            {
              name: 'amount',
              label: '扣款金额',
              kind: 'amount',
              unit: '元',
              required: '请输入正确的扣款金额',
              wrong: '请输入正确的扣款金额',
            },
            { name: 'comment', label: '评语', kind: 'memo' },
          ],
        },
      ]}
      check={({ amount }) => (isAmount(amount) ? undefined : { amount: '请输入正确的扣款金额' })}
      submitText="通过评审"
      send={({ task: { id, approvalId, approvalType }, grade, amount, comment }) =>
        ProjectApi.Approval({
          approvalId,
          relationId: id,
          approvalResult: 2,
          approvalType,
          evaluationGrade: grade,
          description: comment,
          amount,
        })
      }
      done={{
        toast: '评审通过',
        // Tabs count from zero, so 1 stands for 已审核, where the task belongs once it is graded.
        list: () => void push('PMTaskReviewList', { index: 1 }),
      }}
    />
  );
}
