/*
 * Lets the user pick a grade and add a remark for one finished request, whose summary stands above
 * the form. The grades are loaded as part of the form's initial values, feed the choice field, and
 * are searched again on sending. Afterwards the list of evaluations opens at its tab of rated
 * requests.
 */
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { AsmApi } from '../api';
import type { ServiceGrade } from '../records';
import { RequestSummary } from './RequestSummary';

interface Rating {
  /**
   * Kept among the form's values so that both the options and the sending can reach them.
   */
  grades: ServiceGrade[];
  grade?: string;
  memo: string;
}

/** Rates a finished repair. */
export default function AsmCustomerEvaluationAdd() {
  const { preData } = useScreen<'AsmCustomerEvaluationAdd'>().params;
  return (
    <RecordForm<Rating>
      initial={async () => ({ grades: await AsmApi.serviceGradeList({ status: 1 }), memo: '' })}
      top={<RequestSummary request={preData} />}
      groups={[
        {
          title: '评价得分',
          fields: [
            {
              name: 'grade',
              label: '评价得分',
              kind: 'choice',
              look: 'boxes',
              options: ({ grades }) => grades.map(({ id, name }) => ({ value: id, label: name })),
              required: '请选择评价得分',
            },
          ],
        },
        {
          title: '宝贵建议',
          note: '选填',
          fields: [{ name: 'memo', label: '宝贵建议', kind: 'memo', placeholder: '请输入宝贵建议' }],
        },
      ]}
      submitText="提交评价"
      send={({ grades, grade, memo }) => {
        // The form holds just the grade's id, while the service wants its name and score. The
        // assertion relies on the field being required and its options coming from these same
        // grades.
        const { name, score } = grades.find(({ id }) => id === grade)!;
        return AsmApi.cusAppraise({ applyId: preData.id, gradeName: name, gradeScore: score, memo });
      }}
      done={{
        toast: '评价成功',
        list: () => void push('AsmCustomerEvaluationList', { tab: 'done' }),
      }}
    />
  );
}
