/*
 * Shows the entry for a new invitation and below it the channel's tabs as entries that lead into
 * its list. Numbers are fetched only for the statuses that `waits` accepts and appear as badges
 * once they have all arrived. The entries do not depend on them: when counting fails, they stay
 * usable and a row for trying again is added.
 */
import { CalendarX2, CircleCheck, Clock, type LucideIcon, PencilLine } from 'lucide-react';
import { RetryRow } from '@/components/EmptyView';
import { type Entry, EntryList } from '@/components/EntryList';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { type Channel, FKApiService } from '../api';
import { APPROVED, channels, EXPIRED, TO_COMPLETE, WAITING, waits } from './channels';

const icons: Record<number, LucideIcon> = {
  [TO_COMPLETE]: PencilLine,
  [WAITING]: Clock,
  [APPROVED]: CircleCheck,
  [EXPIRED]: CalendarX2,
};

interface InvitationKanbanProps {
  type: Channel;
  /** How a new invitation of this channel comes about. */
  create: Pick<Entry, 'title' | 'icon' | 'route' | 'params'>;
}

/** Where a host begins: a new invitation, and those there are by where they stand. */
export function InvitationKanban({ type, create }: InvitationKanbanProps) {
  const { list, tabs } = channels[type];
  const waiting = tabs.map(([, auditStatus]) => auditStatus).filter(waits);
  const countAll = () =>
    Promise.all(
      waiting.map(async (auditStatus) => {
        // Only `total` is needed, so a page of a single row is asked for.
        const { total } = await FKApiService.GetInvitationRecordByPageOfAudit({ auditStatus, type }, 1, 1);
        return [auditStatus, total] as const;
      }),
    );
  const { data, failed, reload } = useLoad(countAll);
  const counts = new Map<number, number | undefined>(data);
  return (
    <Page>
      <EntryList entries={[{ hue: 'site', ...create }]} />
      <EntryList
        entries={tabs.flatMap(([title, auditStatus], tabIndex) => {
          // A tab whose status has no icon is left out. `tabIndex` still counts in the full
          // `tabs`, so leaving one out does not shift where the later entries lead.
          const icon = icons[auditStatus];
          const badge = counts.get(auditStatus);
          return icon ? { title, icon, hue: 'site' as const, route: list, params: { tabIndex }, badge } : [];
        })}
      />
      {failed && <RetryRow error={failed} onRetry={reload} />}
    </Page>
  );
}
