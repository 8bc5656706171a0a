/*
 * Shows one of the user's own applications with the steps still open to it: withdraw, void, submit
 * again, or change and submit. `own[type]` supplies the calls and some of the words for the kind,
 * so the screen itself holds no branches by kind. The record is loaded by `item.id`, and its
 * `status` decides which actions appear.
 */
import { QrCode } from 'lucide-react';
import type { ApplicationRecord } from '@/api/kqRecords';
import { type DetailAction, RecordDetail } from '@/components/detail/RecordDetail';
import { askText } from '@/components/overlay/dialogs';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { isThere } from '@/utils/having';
import { ApplicationBody } from './ApplicationBody';
import { answered } from './answered';
import { readApplication } from './application';
import { showApprovalCode } from './approvalCode';
import { isClosed, isOpen, own } from './own';

/** One of one's own applications: how it stands, and what can still be done with it. */
export default function ApplyDetail() {
  const { type, item, title } = useScreen<'ApplyDetail'>().params;
  const { find, withdraw, withdrawn, requestVoid, again, repeated, form } = own[type];
  useHeader({
    title,
    right: { label: '当面审批码', icon: QrCode, onPress: () => void showApprovalCode(type, item.id) },
  });
  const actions: DetailAction<ApplicationRecord>[] = [
    {
      text: '撤回申请',
      look: 'plain',
      when: isOpen,
      question: '撤回这份申请？',
      fact: '撤回后审批人不再处理这份申请。',
      send: async () => answered(await withdraw(item.id)),
      toast: withdrawn,
      close: 1,
    },
    {
      text: '申请作废',
      look: 'plain',
      // Works on the state that `load` has put into `status`, not on the raw value of the record.
      when: ({ status }) => status === 'Passed',
      asks: () => askText('作废原因', { placeholder: '请填写作废原因', yes: '申请作废', no: '先不作废' }),
      send: async (_, xjReason) => answered(await requestVoid({ id: item.id, xjReason })),
      close: 1,
    },
    {
      text: '重新提交',
      look: 'plain',
      when: isClosed,
      question: '按原来的时间和事由再提交一份？',
      fact: '图片和相关人员不会带上。',
      send: again,
      toast: repeated,
      close: 1,
    },
    { text: '修改后提交', when: isClosed, opens: (record) => push(form, { item: record }) },
  ];
  return (
    <RecordDetail
      load={async () => {
        const record = await find(item.id);
        // The status from the list goes into the reading as well, and the state that comes out
        // replaces the record's own, so the `when` checks and the body work from the same value. A
        // record that isn't there becomes null.
        return isThere(record) ? { ...record, status: readApplication(type, record, item.status).state } : null;
      }}
      deps={[item.id]}
      actions={actions}
    >
      {(record) => <ApplicationBody application={readApplication(type, record)} />}
    </RecordDetail>
  );
}
