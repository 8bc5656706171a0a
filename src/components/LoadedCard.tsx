import type { ReactNode } from 'react';
import { translate } from '@/translations';
import { Card, type CardProps } from './Card';
import { RetryRow } from './EmptyView';
import { hasContent } from './Loaded';
import { type LoadOptions, useLoad } from './useLoad';

interface LoadedCardProps<Data> extends Pick<CardProps, 'title' | 'more' | 'extra'>, LoadOptions {
  load: () => Promise<Data>;
  /** What is true when there is none. */
  empty: string;
  children: (data: NonNullable<Data>) => ReactNode;
}

/** A card that loads what it shows, rows or a record; when that fails, it alone offers another try. */
export function LoadedCard<Data>({ load, deps, events, empty, children, ...card }: LoadedCardProps<Data>) {
  const { data, loading, failed, reload } = useLoad(load, { deps, events });
  return (
    <Card {...card}>
      {hasContent(data) ? (
        children(data)
      ) : failed ? (
        <RetryRow error={failed} onRetry={reload} />
      ) : loading ? (
        <div role="status" aria-label={translate('platform.loading')} className="bone h-11 rounded-m" />
      ) : (
        <p className="type-15 text-soft">{empty}</p>
      )}
    </Card>
  );
}
