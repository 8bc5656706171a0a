import type { ReactNode } from 'react';
import { translate } from '@/translations';
import { Bones, EmptyView, FailedView, RetryRow } from './EmptyView';

export interface MissingProps {
  /** What `useLoad` answered. */
  of: { data?: unknown; loading: boolean; failed?: unknown; reload: () => unknown };
  /** What is true when there is nothing, as a text or as a view of its own. */
  empty?: ReactNode;
  /** Where it stands: in place of the whole screen, under other things on a `Page`, or in a card. */
  place?: 'screen' | 'page' | 'card';
}

/** Stands in place of what isn't there: the reason of a failure with another try, bones while it loads, or the empty view. */
export const Missing = ({ of: { data, loading, failed, reload }, empty, place = 'screen' }: MissingProps) => {
  const inCard = place === 'card';
  // The row alone wouldn't show that another try runs.
  if (failed && !(inCard && loading))
    return inCard ? <RetryRow error={failed} onRetry={reload} /> : <FailedView error={failed} onRetry={reload} />;
  if (loading && data === undefined) {
    if (inCard) return <div role="status" aria-label={translate('platform.loading')} className="bone h-11 rounded-m" />;
    return place === 'page' ? <Bones count={3} /> : <Bones className="p-3" />;
  }
  if (typeof empty !== 'string') return empty ?? <EmptyView />;
  return inCard ? <p className="type-15 text-soft">{empty}</p> : <EmptyView title={empty} />;
};
