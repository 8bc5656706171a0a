/*
 * Lists the invitation cards received, in three tabs that each ask the server for one status. A
 * card of status 0 is drawn dark and can be opened in the web view; the others are pale and have
 * no button.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { cardAddress } from '../parts/addresses';
import { InvitationApi, type InvitationCard } from './api';

/**
 * The place in this array is the status that is sent: 待访问 is 0, 已申请 is 1, 请柬失效 is 2. Reordering
 * the labels would put cards under the wrong tab.
 */
const tabs = ['待访问', '已申请', '请柬失效'];

/** The cards by which other companies invite the signed-in person. */
export default function FKInvitationCardBoxList() {
  return (
    <ListScreen<InvitationCard>
      tabs={tabs.map((label, status) => ({
        key: label,
        label,
        load: (_, page, size) => InvitationApi.GetInvitationCard({ status }, page, size),
      }))}
      rowKey={({ id }) => id}
      empty={<EmptyView title="没有请柬" text="别的公司请您去拜访，请柬会放在这里" />}
      row={(card) => <InvitationCardView card={card} />}
    />
  );
}

const InvitationCardView = ({ card }: { card: InvitationCard }) => {
  // An address is worked out for status 0 only. Should `cardAddress` give none, the card keeps its
  // dark look but has no button.
  const url = card.status === 0 ? cardAddress(card) : undefined;
  return (
    <section
      className={`flex flex-wrap items-end gap-3 rounded-l px-6 py-4 shadow-card ${card.status ? 'bg-card' : 'bg-ink text-white'}`}
    >
      <span className="min-w-0 flex-1 basis-[9em]">
        <span className={`type-15 block ${card.status ? 'text-soft' : 'text-on-ink'}`}>邀请至</span>
        <span className="type-22 font-semibold wrap-anywhere">{card.companyName}</span>
      </span>
      {url && (
        <NorBtn text="打开请柬" look="light" opens={() => push('GeneralWebViewBrowser', { title: '邀请函', url })} />
      )}
    </section>
  );
};
