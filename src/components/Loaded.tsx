/*
 * Loads data through `useLoad` and hands it to a render function together with `reload`; without
 * content, `Missing` stands there instead.
 */
import type { ReactNode } from 'react';
import { Missing, type MissingProps } from './Missing';
import { type LoadOptions, useLoad } from './useLoad';

interface LoadedProps<Data> extends LoadOptions, Pick<MissingProps, 'empty' | 'place'> {
  load: () => Promise<Data>;
  children: (data: NonNullable<Data>, reload: () => Promise<void>) => ReactNode;
}

/**
 * An empty list counts as no content, while 0, false and an empty text count as content.
 */
export const hasContent = <Data,>(data: Data): data is NonNullable<Data> =>
  Array.isArray(data) ? data.length > 0 : data !== undefined && data !== null;

/** Draws what it has loaded, or why there is nothing to draw. */
export function Loaded<Data>({ load, empty, place, children, ...options }: LoadedProps<Data>) {
  const loaded = useLoad(load, options);
  return hasContent(loaded.data) ? (
    children(loaded.data, loaded.reload)
  ) : (
    <Missing of={loaded} empty={empty} place={place} />
  );
}
