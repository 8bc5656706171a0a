import { type ReactNode, useState } from 'react';
import { Card } from '../Card';
import { EmptyView } from '../EmptyView';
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
  const [dropped, setDropped] = useState<Row[]>([]);
  if (!rows.length) return <EmptyView title={empty} />;
  const without = (gone: Row[]) => rows.filter((row) => !gone.includes(row));
  const staying = without(dropped);
  const drop = (gone: Row[]) => {
    setDropped(gone);
    answer.soFar(without(gone));
  };
  return (
    <Page footer={<NorBtn text={`保留 ${staying.length} ${unit}`} onPress={() => answer(staying)} />}>
      <Card className="divide-y divide-line overflow-hidden">
        {rows.map((row) => {
          const stays = staying.includes(row);
          return (
            <ChoiceRow
              key={rowKey(row)}
              many
              checked={stays}
              sign={sign?.(row)}
              note={note?.(row)}
              onPress={() => drop(stays ? [...dropped, row] : dropped.filter((each) => each !== row))}
            >
              {text(row)}
            </ChoiceRow>
          );
        })}
      </Card>
    </Page>
  );
}
