import type { ReactNode } from 'react';
import { Card } from '@/components/Card';
import { useLoad } from '@/components/useLoad';
import type { EventName } from '@/events/bus';
import { RetryRow } from '@/location/tracks/RetryRow';
import { translate } from '@/translations';

interface BlockProps<Row> {
  title: string;
  load: () => Promise<Row[] | null | undefined>;
  /** The events after which it is asked again. */
  events?: EventName<unknown>[];
  /** What is true when there is none. */
  empty: string;
  children: (rows: Row[]) => ReactNode;
}

/** A card that loads its rows by itself; when that fails, it alone offers another try. */
export function Block<Row>({ title, load, events, empty, children }: BlockProps<Row>) {
  const { data, loading, failed, reload } = useLoad(load, { events });
  return (
    <Card title={title}>
      {data?.length ? (
        children(data)
      ) : failed ? (
        <RetryRow text="没有加载出来，点此重试" onRetry={reload} />
      ) : loading ? (
        <div role="status" aria-label={translate('platform.loading')} className="bone h-11 rounded-m" />
      ) : (
        <p className="type-15 text-soft">{empty}</p>
      )}
    </Card>
  );
}
