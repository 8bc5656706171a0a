/*
 * Shows one application with a form below it for the user's remark and pictures, and sends them as
 * consent or refusal. The record comes with the navigation and `loadDraft` turns it into the
 * draft; both buttons then send that draft through `answer`. A request whose status is already set
 * offers no decision.
 */
import { EmptyView } from '@/components/EmptyView';
import { RecordForm } from '@/components/form/RecordForm';
import { KQEvents } from '@/events/kq';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { ApplicationBody } from '../applications/ApplicationBody';
import { GuaranteeApi } from './api';
import { answerForm, applicationOf, type GuaranteeDraft, loadDraft } from './guarantee';

/** A colleague's application of any kind, and one's word for it. An answered one can only be read. */
export default function KQGuaranteeDetail() {
  const { item, title } = useScreen<'KQGuaranteeDetail'>().params;
  useHeader({ title: title || '担保详情' });
  // Has to stay below the hooks above, which must run in the same order on every render.
  if (!item) return <EmptyView />;

  // Fixes the verdict first and takes the draft when a button is pressed, so both buttons send the
  // same form and differ only in `agrees`.
  const answer = (agrees: boolean) => (draft: GuaranteeDraft) =>
    GuaranteeApi.EditGuaranteeInfo(answerForm(draft, agrees));
  return (
    <RecordForm<GuaranteeDraft>
      initial={() => loadDraft(item)}
      decides={({ request }) => !request.status}
      top={({ request }) => <ApplicationBody application={applicationOf(request)} />}
      groups={[
        {
          title: '我的担保',
          fields: [
            {
              name: 'remark',
              label: '担保备注',
              kind: 'memo',
              required: true,
              max: 200,
              placeholder: '请说明您了解的情况',
            },
            { name: 'pictures', label: '', kind: 'photos', video: true },
          ],
        },
      ]}
      check={({ remark }) => (remark ? undefined : { remark: '请输入担保备注' })}
      submitText="同意担保"
      send={answer(true)}
      others={[{ text: '拒绝担保', look: 'danger', send: answer(false), done: { toast: '已拒绝担保' } }]}
      done={{
        toast: '担保成功',
        emit: KQEvents.EDIT_GUARANTEE_INFO_REFRESH,
        // The tab is named by its key, which in KQGuaranteeList is its label; renaming it there
        // means changing it here.
        list: () => void push('KQGuaranteeList', { tab: '已担保' }),
      }}
    />
  );
}
