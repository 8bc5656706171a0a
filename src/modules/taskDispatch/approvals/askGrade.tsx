/*
 * Asks for a grade and an optional remark, answering with both on yes and with nothing when the
 * question is closed. Each change goes to the question's own state and to the caller, so the
 * caller still holds the input after the question is gone.
 */
import { useState } from 'react';
import { Fields } from '@/components/form/Fields';
import type { Field } from '@/components/form/fields';
import { type OverlayProps, show } from '@/components/overlay/overlay';
import { Question } from '@/components/overlay/Question';

/** What an approver says of somebody's day. */
export interface Grade {
  checkLevel: number;
  checkMemo?: string;
}

/**
 * The value is the place in the list plus one: 较差 is 1, 合格 is 3 and 优秀 is 5. Reordering the labels
 * would change what is sent for each.
 */
const fields: Field<Grade>[] = [
  {
    name: 'checkLevel',
    label: '评价',
    required: true,
    kind: 'choice',
    options: ['较差', '一般', '合格', '良好', '优秀'].map((label, place) => ({ value: place + 1, label })),
  },
  { name: 'checkMemo', label: '备注', kind: 'memo', placeholder: '选填' },
];

interface GradeQuestionProps extends OverlayProps<Grade> {
  title: string;
  initial: Grade;
  onChange: (grade: Grade) => void;
}

const GradeQuestion = ({ visible, answer, title, initial, onChange }: GradeQuestionProps) => {
  const [grade, setGrade] = useState(initial);
  // Both steps are needed: setGrade redraws the fields and feeds the answer, while onChange
  // reaches the caller even without a yes.
  const change = (next: Grade) => {
    setGrade(next);
    onChange(next);
  };
  return (
    <Question
      visible={visible}
      title={title}
      yes="确认审核"
      no="先不审核"
      onYes={() => answer(grade)}
      onClose={() => answer()}
    >
      <div className="-mx-4 mt-2">
        <Fields fields={fields} draft={grade} onChange={(name, value) => change({ ...grade, [name]: value })} />
      </div>
    </Question>
  );
};

/** Asks for a grade and a remark before somebody's reports are approved; `onChange` keeps both for another try. */
export const askGrade = (title: string, initial: Grade, onChange: (grade: Grade) => void) =>
  show<Grade>((props) => <GradeQuestion {...props} title={title} initial={initial} onChange={onChange} />);
