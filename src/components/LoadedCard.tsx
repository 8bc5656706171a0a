import type { ReactNode } from 'react';
import { Card, type CardProps } from './Card';
import { hasContent } from './Loaded';
import { Missing } from './Missing';
import { Part } from './Part';
import { type LoadOptions, useLoad } from './useLoad';

interface LoadedCardProps<Data> extends Pick<CardProps, 'title' | 'more' | 'extra'>, LoadOptions {
  load: () => Promise<Data>;
  /** What is true when there is none. */
  empty: string;
  children: (data: NonNullable<Data>) => ReactNode;
}

/** A card that loads what it shows, rows or a record; when that fails, it alone offers another try. */
export function LoadedCard<Data>(props: LoadedCardProps<Data>) {
  const { load, deps, empty, children, ...card } = props;
  const loaded = useLoad(load, { deps });
  const { data } = loaded;
  return (
    <Card {...card}>
      {hasContent(data) ? <Part>{() => children(data)}</Part> : <Missing of={loaded} place="card" empty={empty} />}
    </Card>
  );
}
