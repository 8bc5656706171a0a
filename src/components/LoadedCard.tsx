import type { ReactNode } from 'react';
import type { EventName } from '@/events/bus';
import { translate } from '@/translations';
import { Card, type CardProps } from './Card';
import { RetryRow } from './EmptyView';
import { useLoad } from './useLoad';

interface LoadedCardProps<Row> extends Pick<CardProps, 'title' | 'more' | 'extra'> {
  load: () => Promise<Row[] | null | undefined>;
  /** The events after which it is asked again. */
  events?: EventName<unknown>[];
  /** What is true when there is none. */
  empty: string;
  children: (rows: Row[]) => ReactNode;
}

/** A card that loads its rows by itself; when that fails, it alone offers another try. */
export function LoadedCard<Row>({ load, events, empty, children, ...card }: LoadedCardProps<Row>) {
  const { data, loading, failed, reload } = useLoad(load, { events });
  return (
    <Card {...card}>
      {data?.length ? (
        children(data)
      ) : failed ? (
        <RetryRow onRetry={reload} />
      ) : loading ? (
        <div role="status" aria-label={translate('platform.loading')} className="bone h-11 rounded-m" />
      ) : (
        <p className="type-15 text-soft">{empty}</p>
      )}
    </Card>
  );
}
