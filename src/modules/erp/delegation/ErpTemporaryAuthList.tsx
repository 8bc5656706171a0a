/*
 * Lists delegations page by page with a search, and leads to the form for a new one or for one
 * that isn't over. The tapped row is passed on whole, but the form takes only its id and looks the
 * delegation up again.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { RecordCard } from '@/components/RecordCard';
import type { Tone } from '@/components/Status';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { told } from '@/utils/told';
import { type AuditProxy, DelegationApi } from './api';

/**
 * A status without an entry, such as 2, gets the tone "withdrawn".
 */
const tones: Record<number, Tone> = { 0: 'done', 1: 'waiting', 3: 'refused' };
/**
 * Rows with status 2 or 3 can't be pressed, so they never reach the form. Number lets a status
 * that arrives as text match too.
 */
const isOver = ({ status }: AuditProxy) => [2, 3].includes(Number(status));

/** To whom one has handed one's approvals, and for how long. */
export default function ErpTemporaryAuthList() {
  return (
    <ListScreen<AuditProxy>
      load={({ search: filter }, page, size) => DelegationApi.auditProxyList({ filter }, page, size)}
      rowKey={({ id }) => id}
      row={(proxy) => (
        <RecordCard
          title={told`交给${proxy.proxyUserName}`}
          text={proxy.flowNames}
          when={DateUtils.span(proxy.startTime, proxy.endTime)}
          status={[tones[proxy.status] ?? 'withdrawn', proxy.statusStr]}
          onPress={isOver(proxy) ? undefined : () => push('ErpTemporaryAuthAdd', { preData: proxy })}
        />
      )}
      search={{ placeholder: '受托人/审核流程' }}
      empty={<EmptyView title="没有授权" text="不在的时候，可以请同事代为审批" />}
      footer={<NorBtn text="新建授权" opens={() => push('ErpTemporaryAuthAdd')} />}
    />
  );
}
