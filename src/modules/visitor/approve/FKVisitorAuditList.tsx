/*
 * Lists visitors' invitations by the state of their approval for whoever decides about them. A
 * waiting one carries a button that passes it at once, while a press on the card opens the detail
 * screen, where it can also be refused. Both ways end in InvitationApprovalApi.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import type { Deed } from '@/components/useDeed';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { told } from '@/utils/told';
import { FKApiService, type InvitationRow } from '../api';
import { type StateTab, statusOf, WAITING } from '../invite/channels';
import { VisitCard } from '../parts/VisitCard';
import { InvitationApprovalApi } from './api';

/** Every channel. */
const ALL = -1;
/**
 * Each number goes to the server as auditStatus. The -1 of the last tab is such a state filter,
 * apart from ALL, which is sent as the type.
 */
const tabs: StateTab[] = [
  ['待审批', WAITING],
  // Those that were refused too.
  ['已审批', -2],
  ['已过期', 4],
  ['全部', -1],
];

/**
 * Can only pass; refusing is left to the detail screen.
 */
const pass: Deed<InvitationRow> = {
  send: ({ id }) => InvitationApprovalApi.AuditInvitationRecord({ id, isPass: true }, { showLoading: false }),
  toast: ({ userName }) => told`已通过${userName}的来访`,
};

/** The invitations for whoever decides about them; what is clear passes with one press. */
export default function FKVisitorAuditList() {
  // Counts from 0, and an index without a tab leaves firstTab undefined.
  const { tabIndex = 0 } = useScreen<'FKVisitorAuditList'>().params;
  return (
    <ListScreen<InvitationRow>
      tabs={tabs.map(([label, auditStatus]) => ({
        key: label,
        label,
        load: (_, page, size) => FKApiService.GetInvitationRecordByPageOfAudit({ auditStatus, type: ALL }, page, size),
      }))}
      firstTab={tabs[tabIndex]?.[0]}
      empty={<EmptyView title="没有访客申请" text="新的申请会出现在这里" />}
      rowKey={({ id }) => id}
      row={(item, deed) => {
        // Handed on to the detail screen too, so an invitation opened from here in any other state
        // offers no decision there.
        const isAudit = item.auditStatus === WAITING;
        return (
          <VisitCard
            party={item}
            text={item.company}
            note={item.memo}
            status={statusOf(item)}
            onPress={() => push('FKWXInvitationRecordDetail', { item, isAudit })}
          >
            {isAudit && <NorBtn text="一键通过" look="plain" onPress={deed(pass)} />}
          </VisitCard>
        );
      }}
    />
  );
}
