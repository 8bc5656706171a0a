/*
 * Shows one application to return to work to the person who made it, and lets them withdraw or
 * edit it. The route's `item` goes to `loadReturn`, and the record it brings is drawn by
 * `ReturnBody`. The actions work on a record too: `isOpen` decides whether they are offered, and
 * its id is what they send or hand on.
 */
import { me } from '@/api/me';
import { type DetailAction, RecordDetail } from '@/components/detail/RecordDetail';
import { hasRoute, push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { JKApiService, type ReturnWorkRecord } from '../api';
import { isOpen, loadReturn, ReturnBody } from './ReturnBody';

const actions: DetailAction<ReturnWorkRecord>[] = [
  {
    text: '撤回申请',
    look: 'danger',
    when: isOpen,
    question: '撤回这份返岗申请？',
    fact: '撤回后审批人不再处理。',
    send: ({ id }) => JKApiService.RevokeOperatorReturnWork({ guid: id }),
    toast: 'health.return_work_withdraw_success',
    close: 1,
  },
  {
    text: '修改申请',
    // Besides an open record this needs the form's route, or the button would lead to a screen
    // that can't be opened.
    when: (record) => isOpen(record) && hasRoute('ReturnRegister'),
    // The form is pushed only once `me()` has answered, because it takes the user as a param.
    opens: async ({ id }) => push('ReturnRegister', { userinfo: await me(), guid: id }),
  },
];

/** One's own application to return to work. */
export default function ReturnWorkApplyDetail() {
  const { item, title } = useScreen<'ReturnWorkApplyDetail'>().params;
  useHeader({ title });
  return (
    <RecordDetail<ReturnWorkRecord> load={() => loadReturn(item)} actions={actions}>
      {(record) => <ReturnBody record={record} />}
    </RecordDetail>
  );
}
