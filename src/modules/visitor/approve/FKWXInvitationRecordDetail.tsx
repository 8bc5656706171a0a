/*
 * Shows one invitation with its visitors and cars and, if the caller allows it, lets it be passed
 * or refused. The row from the params gives the id and can supply the state; loadInvitation joins
 * it to the loaded record. That joined auditStatus then feeds both the status shown and the test
 * for the decisions.
 */
import { DecisionDetail } from '@/components/detail/DecisionDetail';
import { Status } from '@/components/Status';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { having } from '@/utils/having';
import { withRow } from '@/utils/withRow';
import { FKApiService, type Invitation, type InvitationKey } from '../api';
import { states, WAITING } from '../invite/channels';
import { VisitView } from '../parts/VisitView';
import { InvitationApprovalApi } from './api';

/**
 * A state that isn't in the table gives an empty pair, so no status is drawn.
 */
const stateIn = ({ auditStatus }: Invitation['invitationRecord']) => {
  const [tone, word] = states[auditStatus] ?? [];
  return tone && <Status tone={tone}>{word}</Status>;
};

/** Some back ends tell its state only in the list. */
async function loadInvitation(row: InvitationKey) {
  // An answer without its invitationRecord is to count as no invitation, since everything below
  // reads from that part.
  const invitation = await having(FKApiService.GetInvitationRecordInfo({ id: row.id }), 'invitationRecord');
  // The state belongs inside invitationRecord, so that part alone is rebuilt; visitors and cars
  // stay as loaded.
  return invitation && { ...invitation, invitationRecord: withRow(invitation.invitationRecord, row, ['auditStatus']) };
}

/** An invitation to read and, for whoever decides about it, to pass or refuse. */
export default function FKWXInvitationRecordDetail() {
  const { item, isAudit, title } = useScreen<'FKWXInvitationRecordDetail'>().params;
  useHeader({ title });
  // Needs both: the caller's isAudit and a loaded state that is still waiting.
  const canDecide = ({ invitationRecord }: Invitation) => isAudit && invitationRecord.auditStatus === WAITING;
  // Returns the function to send instead of sending, so that decide(true) can be written in the
  // list of decisions without deciding anything on render.
  const decide = (isPass: boolean) => () =>
    InvitationApprovalApi.AuditInvitationRecord({ id: item.id, isPass }, { showLoading: false });
  return (
    <DecisionDetail<Invitation>
      load={() => loadInvitation(item)}
      about={({ invitationRecordMemberEditDtos: visitors }) => visitors?.[0] && `${visitors[0].userName}的来访`}
      decisions={[
        { text: '拒绝', look: 'danger', when: canDecide, send: decide(false) },
        { text: '通过', when: canDecide, send: decide(true) },
      ]}
    >
      {({ invitationRecord, invitationRecordMemberEditDtos, invitationRecordCarEditDtos }) => (
        <VisitView
          details={{
            ...invitationRecord,
            interviewee: invitationRecord.intervieweeName,
            state: stateIn(invitationRecord),
            customer: '无',
            doors: '无',
          }}
          visitors={invitationRecordMemberEditDtos}
          cars={invitationRecordCarEditDtos}
        />
      )}
    </DecisionDetail>
  );
}
