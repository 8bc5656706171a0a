import type { Field } from '@/components/form/fields';

export interface RemindDraft {
  isNextRemind?: boolean;
  nextRemindTime?: string;
  nextRemindContent?: string;
}
const reminds = ({ isNextRemind }: RemindDraft) => isNextRemind;

/** When to speak with a customer again, and about what. */
export const remindFields: Field<RemindDraft>[] = [
  { name: 'isNextRemind', label: '下次提醒', kind: 'switch' },
  {
    name: 'nextRemindTime',
    label: '提醒时间',
    kind: 'date',
    precision: 'minute',
    when: reminds,
    required: '请选择提醒时间',
  },
  {
    name: 'nextRemindContent',
    label: '提醒内容',
    kind: 'memo',
    max: 200,
    when: reminds,
    required: '请输入提醒内容',
  },
];

/** The reminder as the saves take it. One that was switched off again leaves nothing of what was typed for it. */
export const remindBody = ({ isNextRemind = false, nextRemindTime, nextRemindContent }: RemindDraft) => ({
  isNextRemind,
  nextRemindTime: isNextRemind ? nextRemindTime : undefined,
  nextRemindContent: isNextRemind ? nextRemindContent : undefined,
});
