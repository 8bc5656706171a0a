import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { RecordCard } from '@/components/RecordCard';
import type { Tone } from '@/components/Status';
import type { Deed } from '@/components/useDeed';
import { PlanApi } from '../api';
import type { Invitation } from '../records';

/** The server wants a month here and doesn't heed it. */
const ANY_MONTH = '2024-12';
const [DECLINED, ACCEPTED] = [1, 2] as const;
const answers: Record<number, readonly [Tone, string]> = {
  [DECLINED]: ['refused', '已拒绝'],
  [ACCEPTED]: ['running', '已接受'],
};

const answer = (handleType: 1 | 2): Deed<Invitation> => ({
  asks: async ({ title }) =>
    handleType === ACCEPTED ||
    ask('确认拒绝当前协同任务？', { fact: title, yes: '拒绝任务', no: '先不拒绝', danger: true }),
  send: ({ id }) => PlanApi.cALHandleCombineTask({ id, handleType }),
  toast: '操作成功',
});

const invitations = (IsReply: boolean) => () => PlanApi.cALCombineTaskList({ Date: ANY_MONTH, IsReply });

/** Colleagues ask one to take part in their plans. */
export default function CrmCombineTaskList() {
  return (
    <ListScreen<Invitation>
      tabs={[
        { key: 'NewInvite', label: '新邀请', badge: 'total', load: invitations(false) },
        { key: 'Replied', label: '已回复', load: invitations(true) },
      ]}
      rowKey={({ id }) => id}
      row={(invitation, deed) => (
        <RecordCard title={invitation.title} text={invitation.displayTime} status={answers[invitation.handleType]}>
          {invitation.handleType === 0 && invitation.isAllow && (
            <>
              <NorBtn text="拒绝" look="danger" onPress={deed(answer(DECLINED))} />
              <NorBtn text="接受" look="plain" onPress={deed(answer(ACCEPTED))} />
            </>
          )}
        </RecordCard>
      )}
      empty={<EmptyView title="没有协同邀请" text="同事邀请您一起拜访时，会出现在这里" />}
    />
  );
}
