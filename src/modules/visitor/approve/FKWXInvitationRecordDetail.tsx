import { DecisionDetail } from '@/components/detail/DecisionDetail';
import { Status } from '@/components/Status';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { FKApiService, type Invitation } from '../api';
import { FKEventNames } from '../events';
import { states, WAITING } from '../invite/channels';
import { VisitView } from '../parts/VisitView';
import { ApprovalApi } from './api';

const stateIn = ({ auditStatus }: Invitation['invitationRecord']) => {
  const [tone, word] = states[auditStatus] ?? [];
  return tone && <Status tone={tone}>{word}</Status>;
};

/** What its host filled in, and can change as long as nobody has decided. */
const contentOf = ({ invitationRecord, ...invitation }: Invitation) => [
  invitationRecord.company,
  invitationRecord.intervieweeName,
  invitationRecord.startTime,
  invitationRecord.endTime,
  invitationRecord.visitorsTypeName,
  invitationRecord.receptionLevelName,
  invitationRecord.memo,
  invitation.invitationRecordMemberEditDtos?.map(({ userName }) => userName),
  invitation.invitationRecordCarEditDtos?.map(({ carLicense }) => carLicense),
];

/** An invitation to read and, for whoever decides about it, to pass or refuse. */
export default function FKWXInvitationRecordDetail() {
  const { item, isAudit, title } = useScreen<'FKWXInvitationRecordDetail'>().params;
  useHeader({ title });
  const canDecide = ({ invitationRecord }: Invitation) => isAudit && invitationRecord.auditStatus === WAITING;
  const decide = (isPass: boolean) => () =>
    ApprovalApi.AuditInvitationRecord({ id: item.id, isPass }, { showLoading: false });
  return (
    <DecisionDetail<Invitation>
      load={() => FKApiService.GetInvitationRecordInfo({ id: item.id })}
      reads={contentOf}
      about={({ invitationRecordMemberEditDtos: [visitor] }) => visitor && `${visitor.userName}的来访`}
      decided={FKEventNames.PASS_OR_REFUSE_AUDIT_INCITATION_RECORD}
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
