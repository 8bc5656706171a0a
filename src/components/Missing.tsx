import { type ReactNode, use } from 'react';
import { translate } from '@/translations';
import { Bones, EmptyView, FailedView, RetryRow } from './EmptyView';
import { InPulled, Page } from './Page';

export interface MissingProps {
  /** What `useLoad` answered. */
  of: { data?: unknown; loading: boolean; failed?: unknown; reload: () => unknown };
  /** What is true when there is nothing, as a text or as a view of its own. */
  empty?: ReactNode;
  /** Where it stands: in place of the whole screen, under other things on a `Page`, or in a card. */
  place?: 'screen' | 'page' | 'card';
}

/**
 * Stands in place of what isn't there: the reason of a failure with another try, bones while it loads, or the empty view. In
 * place of the whole screen it is a page of its own, which can be pulled down.
 */
export function Missing({ place = 'screen', ...props }: MissingProps) {
  const isOnPage = use(InPulled);
  const instead = <Instead {...props} place={place} />;
  return isOnPage || place !== 'screen' ? instead : <Page>{instead}</Page>;
}

const Instead = ({ of: { data, loading, failed, reload }, empty, place }: MissingProps) => {
  const inCard = place === 'card';
  // The row alone wouldn't show that another try runs.
  if (failed && !(inCard && loading))
    return inCard ? <RetryRow error={failed} onRetry={reload} /> : <FailedView error={failed} onRetry={reload} />;
  if (loading && data === undefined) {
    if (inCard) return <div role="status" aria-label={translate('platform.loading')} className="bone h-11 rounded-m" />;
    return <Bones count={place === 'page' ? 3 : undefined} />;
  }
  if (typeof empty !== 'string') return empty ?? <EmptyView />;
  return inCard ? <p className="type-15 text-soft">{empty}</p> : <EmptyView title={empty} />;
};
