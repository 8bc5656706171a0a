import { Fragment, type ReactNode, type RefObject, useEffect, useRef } from 'react';
import { GROUP, RowGroup } from './RowGroup';

/**
 * Rows are laid out ten at a time as they come into sight: watching each of a thousand costs more than it saves. Ten such
 * groups far away are one box, so that thousands of rows are as quick as a hundred.
 */
const BLOCK = 100;
/** Beyond so many rows only those near the window are drawn, so that a press in the list shows at once. */
const LONG = 100;

/** Rows that follow one another, and where they begin in the list. */
type Run<Row> = [rows: Row[], from: number];
const runsOf = <Row,>(rows: Row[], size: number, from: number) =>
  Array.from({ length: Math.ceil(rows.length / size) }, (_, place): Run<Row> => {
    const start = place * size;
    return [rows.slice(start, start + size), from + start];
  });

/** What the groups of a list share, however many cards they stand in: `box` is around them all. */
export function useRowGroups(box: RefObject<HTMLElement | null>, count: number) {
  const heights = useRef(new Map<string, number>()).current;
  const isTall = count > GROUP;
  useEffect(() => {
    if (!isTall) return;
    // Tells the rows that aren't drawn yet how tall they will be about; after the first picture, which would come later.
    const measure = () => {
      const first = [...(box.current?.querySelector('[data-rows]')?.children ?? [])];
      const tops = first.map((row) => row.getBoundingClientRect().top);
      // One that is much taller than the others says nothing of these.
      const apart = tops.slice(1).map((top, place) => top - tops[place]!);
      const usual = apart.toSorted((a, b) => a - b)[apart.length >> 1];
      if (usual) box.current?.style.setProperty('--row', `${usual}px`);
    };
    let next = requestAnimationFrame(() => {
      next = requestAnimationFrame(measure);
    });
    return () => cancelAnimationFrame(next);
  }, [isTall]);
  return { heights, isLong: count > LONG && !!globalThis.IntersectionObserver };
}

interface VirtualRowsProps<Row> {
  rows: Row[];
  /** What tells a row from others that may take its place. */
  rowKey?: (row: Row) => string;
  /** Draws one, as one element. */
  children: (row: Row, index: number) => ReactNode;
  /** With hairlines between them, as cards with gaps, or as they are. */
  look?: 'lines' | 'cards' | 'plain';
  /** The key of a row that is drawn however far away it stands, so that it can come into view by itself. */
  alsoDrawn?: string;
  /** Something of a row may show outside its place, such as the ground of a mark. */
  spills?: boolean;
}

interface RowGroupsProps<Row> extends VirtualRowsProps<Row> {
  of: ReturnType<typeof useRowGroups>;
  /** Where the rows begin in the list. */
  from?: number;
  /** Rows may be dragged out of their place: nothing cuts them off, and all are drawn. */
  movable?: boolean;
}

const looks = {
  lines: ['border-line not-first:border-t', 'divide-y divide-line'],
  cards: ['flex flex-col gap-2', ''],
  plain: ['', ''],
} as const;

/** Some of a list's rows. */
export function RowGroups<Row>(props: RowGroupsProps<Row>) {
  const { of, rows, from = 0, rowKey, children, look = 'lines', alsoDrawn, movable, spills = movable } = props;
  const [apart, within] = looks[look];
  const groupProps = ([some, from]: Run<Row>) => ({
    from,
    count: some.length,
    heights: of.heights,
    sleeps: of.isLong && !movable,
    isNeeded: alsoDrawn !== undefined && some.some((each) => rowKey?.(each) === alsoDrawn),
  });
  const drawGroup = (run: Run<Row>, place: number) => (
    <RowGroup
      key={place}
      {...groupProps(run)}
      className={`${spills ? '' : '[content-visibility:auto]'} ${apart} ${within}`}
    >
      {() =>
        run[0].map((row, index) => (
          <Fragment key={rowKey?.(row) ?? `at ${index}`}>{children(row, run[1] + index)}</Fragment>
        ))
      }
    </RowGroup>
  );
  return runsOf(rows, BLOCK, from).map((run, place) => (
    <RowGroup key={place} {...groupProps(run)} isBlock className={apart}>
      {() => runsOf(run[0], GROUP, run[1]).map(drawGroup)}
    </RowGroup>
  ));
}

/**
 * Any number of rows, within a card or a sheet: once they are many, only those near the window are drawn. What is a page's
 * own list is a `PagedList`.
 */
export function VirtualRows<Row>(props: VirtualRowsProps<Row>) {
  const box = useRef<HTMLDivElement>(null);
  const groups = useRowGroups(box, props.rows.length);
  return (
    <div ref={box}>
      <RowGroups {...props} of={groups} />
    </div>
  );
}
