/*
 * Lists the invitations of one channel, with tabs, labels and statuses taken from
 * `channels[type]`. Pressing a row opens the read-only detail for an expired invitation and the
 * form for the others. Channel 0 also shows when a row was created and offers a button to the same
 * form while details are to be completed; approved rows of channel 1 can be forwarded to WeChat
 * instead.
 */
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { forwardToWeChat } from '@/platform/forwardToWeChat';
import { type Channel, FKApiService, type InvitationRow } from '../api';
import { passAddress } from '../parts/addresses';
import { VisitCard } from '../parts/VisitCard';
import { APPROVED, channels, EXPIRED, statusOf, TO_COMPLETE } from './channels';

export interface InvitationListParams {
  /** The tab that shows first. */
  tabIndex?: number;
}

/** The invitations of one channel by where they stand. An expired one can only be read. */
export function InvitationList({ type, tabIndex = 0 }: InvitationListParams & { type: Channel }) {
  const { tabs, title } = channels[type];
  // The form gets `type` along with the row, because it needs the channel for saving and for
  // finding the way back to this list; the detail does without.
  const open = (item: InvitationRow) =>
    item.auditStatus === EXPIRED
      ? push('FKWXInvitationRecordDetail', { item, title })
      : push('FKAddInvitationRecordWX', { item, title, type });
  return (
    <ListScreen<InvitationRow>
      tabs={tabs.map(([label, auditStatus]) => ({
        key: label,
        label,
        // The tab's own status is sent, so its place in `tabs` has no meaning for the server, only
        // for `tabIndex`.
        load: (_, page, size) => FKApiService.GetInvitationRecordByPageOfAudit({ auditStatus, type }, page, size),
      }))}
      firstTab={tabs[tabIndex]?.[0]}
      empty="没有邀请"
      rowKey={({ id }) => id}
      row={(row) => (
        <VisitCard
          party={row}
          text={row.company}
          note={row.memo}
          time={type === 0 ? row.createTime : undefined}
          status={statusOf(row)}
          onPress={() => open(row)}
        >
          {type === 0 && row.auditStatus === TO_COMPLETE && (
            <NorBtn text="完善资料" look="plain" onPress={() => open(row)} />
          )}
          {type === 1 && row.auditStatus === APPROVED && <Forward id={row.id} />}
        </VisitCard>
      )}
    />
  );
}

/** Sends the visitors the link to their pass. */
const Forward = ({ id }: { id: string }) => {
  // Without an address there is nothing to forward, so the button is left out altogether.
  const webpageUrl = passAddress(id);
  if (!webpageUrl) return null;
  const page = { title: '电子访问证', description: '尊敬的贵宾，点击领取电子访问证', webpageUrl };
  const forward = () => forwardToWeChat({ ...page, words: '尊敬的贵宾，点击链接领取电子访问证' });
  return <NorBtn text="转发至微信" look="plain" onPress={forward} />;
};
