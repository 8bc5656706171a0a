import { type ReactNode, useState } from 'react';
import { EmptyView } from '../EmptyView';
import { PagedList, wholeList } from '../list/PagedList';
import { NorBtn } from '../NorBtn';
import { Page } from '../Page';
import { ChoiceRow } from './ChoiceRow';

interface StayingListProps<Row> {
  rows: Row[];
  rowKey: (row: Row) => string;
  text: (row: Row) => ReactNode;
  note?: (row: Row) => ReactNode;
  sign?: (row: Row) => ReactNode;
  /** What is said where nothing was chosen. */
  empty: string;
  /** What is counted: 人, 项. */
  unit: string;
  /** What `useAnswer` gives. */
  answer: { (staying: Row[]): void; soFar: (staying: Row[]) => void };
}

/** What was chosen so far. What is dropped here stays so, whichever way one goes back. */
export function StayingList<Row>({ rows, rowKey, text, note, sign, empty, unit, answer }: StayingListProps<Row>) {
  const [dropped, setDropped] = useState<ReadonlySet<Row>>(new Set());
  if (!rows.length) return <EmptyView title={empty} />;
  const without = (gone: ReadonlySet<Row>) => rows.filter((row) => !gone.has(row));
  const staying = without(dropped);
  const turn = (row: Row) => {
    const gone = new Set(dropped);
    if (!gone.delete(row)) gone.add(row);
    setDropped(gone);
    answer.soFar(without(gone));
  };
  return (
    <Page footer={<NorBtn text={`保留 ${staying.length} ${unit}`} onPress={() => answer(staying)} />}>
      <PagedList
        joined
        list={wholeList(rows)}
        rowKey={rowKey}
        row={(row) => (
          <ChoiceRow many checked={!dropped.has(row)} sign={sign?.(row)} note={note?.(row)} onPress={() => turn(row)}>
            {text(row)}
          </ChoiceRow>
        )}
      />
    </Page>
  );
}
