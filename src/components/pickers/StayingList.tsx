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
  onDone: (staying: Row[]) => void;
}

/** What was chosen so far; it hands over what stays. */
export function StayingList<Row>({ rows, rowKey, text, note, sign, empty, unit, onDone }: StayingListProps<Row>) {
  const [dropped, setDropped] = useState<Row[]>([]);
  if (!rows.length) return <EmptyView title={empty} />;
  const staying = rows.filter((row) => !dropped.includes(row));
  return (
    <Page footer={<NorBtn text={`保留 ${staying.length} ${unit}`} onPress={() => onDone(staying)} />}>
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
              onPress={() => setDropped(stays ? [...dropped, row] : dropped.filter((each) => each !== row))}
            >
              {text(row)}
            </ChoiceRow>
          );
        })}
      </Card>
    </Page>
  );
}
