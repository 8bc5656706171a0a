import type { ReactNode } from 'react';
import { Card, type CardProps } from './Card';
import { Loaded } from './Loaded';
import { Part } from './Part';
import type { LoadOptions } from './useLoad';

interface LoadedCardProps<Data> extends Pick<CardProps, 'title' | 'more' | 'extra'>, LoadOptions {
  load: () => Promise<Data>;
  /** What is true when there is none. */
  empty: string;
  children: (data: NonNullable<Data>) => ReactNode;
}

/** A card that loads what it shows, rows or a record; when that fails, it alone offers another try. */
export const LoadedCard = <Data,>({ load, deps, empty, children, ...card }: LoadedCardProps<Data>) => (
  <Card {...card}>
    <Loaded load={load} deps={deps} empty={empty} place="card">
      {(data) => <Part>{() => children(data)}</Part>}
    </Loaded>
  </Card>
);
