/*
 * Shows a searchable list of rows, of which one at most is meant to be chosen. The caller says how
 * rows are loaded, keyed and worded, and a press hands the whole row to returnData before the
 * screen closes.
 */
import type { DependencyList } from 'react';
import { ListScreen } from '@/components/list/ListScreen';
import { KQEvents } from '@/events/kq';
import type { HeaderButton } from '@/navigation/useScreen';
import { useScreen } from '@/navigation/useScreen';
import { ChoiceRow } from './ChoiceRow';

interface PickOneProps<Row> {
  load: (search: string) => Promise<Row[] | null>;
  deps?: DependencyList;
  placeholder: string;
  /**
   * Must differ from row to row, as it also decides which one is ticked.
   */
  rowKey: (row: Row) => string;
  /** What a row says, and what stands under it. */
  text: (row: Row) => string;
  note?: (row: Row) => string;
  chosen?: Row;
  /** Gets the whole record of the pressed row. */
  returnData?: (row: Row) => void;
  button?: HeaderButton;
}

/** Choosing what a field sign-in belongs to. */
export function PickOne<Row>({ load, rowKey, text, note, chosen, returnData, button, ...list }: PickOneProps<Row>) {
  const { back } = useScreen();
  // Compared by key, because a freshly loaded row is another object than the one chosen earlier.
  const chosenKey = chosen && rowKey(chosen);
  return (
    <ListScreen<Row>
      load={({ search }) => load(search)}
      whole
      joined
      deps={list.deps}
      events={[KQEvents.ADD_OR_EDIT_CUSTOMER_INFO_REFRESH]}
      search={{ placeholder: list.placeholder }}
      buttons={button && [button]}
      rowKey={rowKey}
      row={(row) => (
        <ChoiceRow
          checked={!!chosenKey && rowKey(row) === chosenKey}
          note={note?.(row)}
          onPress={() => {
            // Without a receiver a press does nothing, and the list stays open.
            if (!returnData) return;
            returnData(row);
            back();
          }}
        >
          {text(row)}
        </ChoiceRow>
      )}
    />
  );
}
