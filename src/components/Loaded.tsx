import type { ReactNode } from 'react';
import { Bones, EmptyView, FailedView } from './EmptyView';
import { type LoadOptions, useLoad } from './useLoad';

interface LoadedProps<Data> extends LoadOptions {
  load: () => Promise<Data>;
  /** Stands for an answer without content; the empty view by default. */
  empty?: ReactNode;
  /** In place of grey cards. */
  bones?: ReactNode;
  children: (data: NonNullable<Data>, reload: () => Promise<void>) => ReactNode;
}

export const hasContent = <Data,>(data: Data): data is NonNullable<Data> =>
  Array.isArray(data) ? data.length > 0 : data !== undefined && data !== null;

/** Draws what it has loaded; until then bones, the reason of a failure with another try, or that there is nothing. */
export function Loaded<Data>({ load, deps, events, empty, bones, children }: LoadedProps<Data>) {
  const { data, loading, failed, reload } = useLoad(load, { deps, events });
  if (hasContent(data)) return children(data, reload);
  if (failed) return <FailedView error={failed} onRetry={reload} />;
  if (loading) return bones ?? <Bones className="p-3" />;
  return empty ?? <EmptyView />;
}
