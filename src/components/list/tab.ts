import type { ReactNode } from 'react';
import type { Page } from '@/api/client';
import type { Deed } from '../useDeed';
import type { Batch } from './ticking';

// biome-ignore lint/suspicious/noExplicitAny: a list that names no type for its filter reads its values as it likes
export type AnyValues = Record<string, any>;

/** What the user has narrowed a list down to: the search text, and the values of the filter. */
export type ListQuery<Values = AnyValues> = { search: string } & Partial<Values>;
export type Load<Row, Values, More> = (
  query: ListQuery<Values>,
  page: number,
  size: number,
) => Promise<Page<Row, More> | Row[] | null | undefined>;
/**
 * Draws a row. What a key of its own does with the record is described as for a `RecordDetail`:
 *
 *     <NorBtn text="撤销" look="plain" onPress={deed({ send: ({ id }) => Api.Cancel({ id }), toast: '已撤销' })} />
 */
export type DrawRow<Row> = (row: Row, deed: RowDeed<Row>) => ReactNode;
export type RowDeed<Row = unknown> = <Answer = string>(deed: Deed<Row, Answer>) => () => Promise<void>;

/** A figure at a tab: given; the total of its own rows, known before it is opened; or read from any tab's newest answer. */
export type TabFigure<More> = number | 'total' | ((answer: Page<unknown, More>) => number | undefined);

export interface ListTab<Row, Values = AnyValues, More = unknown> {
  key: string;
  label: string;
  load: Load<Row, Values, More>;
  /** The permission without which the tab stays away. */
  permission?: string;
  /** In red: what waits for the user. */
  badge?: TabFigure<More>;
  /** A quiet figure under the name. */
  count?: TabFigure<More>;
  /** These stand in place of the screen's own. */
  top?: ReactNode;
  row?: DrawRow<Row>;
  batch?: Batch<Row>;
  empty?: ReactNode;
}
