/*
 * Shows a paged list whose rows can be dragged into a new order, removed and added. The rows come
 * from `usePagedList`; a drag stores just their ids in `order`, and the loaded rows are sorted by
 * it for display. While an order is set, the header offers to save it. Saving compares the loaded
 * rows with the server's, sends them in the new order, reloads and then forgets the order.
 * Removing goes to the server at once and doesn't wait for that save.
 */
import { GripVertical, Plus, Trash2 } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { firstRows } from '@/api/findRow';
import { asRead } from '@/components/asRead';
import { PagedList } from '@/components/list/PagedList';
import { type ListSource, usePagedList } from '@/components/list/usePagedList';
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { Reorder, useReorder } from '@/components/Reorder';
import { useDeed } from '@/components/useDeed';
import { useOnePress } from '@/components/useOnePress';
import { mayDropChanges, useUnsavedChanges } from '@/components/useUnsavedChanges';
import { useHeader } from '@/navigation/useScreen';
import { told } from '@/utils/told';
import { inOrder } from './inOrder';

interface OrderedListProps<Row> extends Pick<ListSource<Row>, 'load'> {
  title: string;
  text: (row: Row) => string;
  sign?: (row: Row) => ReactNode;
  /**
   * Without it the name is plain text and can't be pressed.
   */
  onPress?: (row: Row) => unknown;
  /** Removes one at once. */
  remove: (row: Row) => Promise<unknown>;
  /** Stores the order of the rows that have come so far. */
  saveOrder: (rows: Row[]) => Promise<unknown>;
  add: { text: string; onPress: () => unknown };
}

/**
 * The paged list, the dragging and `order` share this key, so an id has to be unique within the
 * list.
 */
const keyOf = ({ id }: { id: string }) => id;

/** A list that the company keeps in an order of its own: rows are dragged, removed and added. */
export function OrderedList<Row extends { id: string }>(props: OrderedListProps<Row>) {
  const { load, title, text, sign, onPress, remove, saveOrder, add } = props;
  const list = usePagedList<Row>({ load, rowKey: keyOf });
  /** The order that the user has made, until it is saved. */
  const [order, setOrder] = useState<string[]>();
  // With the order c, a, b, a next page that brings d and e gives c, a, b, d, e. An id in `order`
  // whose row has gone has no effect.
  const rows = order ? inOrder(list.rows, order) : list.rows;
  const act = useDeed<Row>(list);
  const { press: drop } = useOnePress((row: Row) => act({ send: remove, toast: '删除成功' }, row));
  // The order is dropped after the reload; dropped before it, the rows would jump back to their
  // old places until the answer came. If the reload fails, the order stays.
  const refresh = async () => {
    await list.reload();
    setOrder(undefined);
  };
  // The comparison takes `list.rows`, still in the order in which they were loaded, against as
  // many first rows read anew. `rows`, in the user's order, would differ from the server's after a
  // real move. If `asRead` throws, nothing is stored.
  const { busy, press: save } = useOnePress(async () => {
    // An order is made of what one sees: a colleague may have made another one, or renamed some.
    await asRead(list.rows, () => firstRows(load, list.rows.length), refresh);
    await saveOrder(rows);
    await refresh();
  });
  // Undefined until a row has been dragged, so there is no save button before that.
  useHeader({ right: order && { label: '保存', onPress: () => save() } });
  // While the save runs, the order doesn't count as unsaved.
  useUnsavedChanges(!!order && !busy, mayDropChanges);
  return (
    <Page
      footer={
        <NorBtn icon={<Plus aria-hidden className="box-20" />} text={add.text} opens={add.onPress} className="flex-1" />
      }
    >
      <h2 className="type-17 px-1 pt-2 font-semibold">{title}</h2>
      <Reorder byHandle rows={rows} rowKey={keyOf} onReorder={(next) => setOrder(next.map(keyOf))}>
        <PagedList
          joined
          movable
          list={{ ...list, rows }}
          empty={`还没有${title}`}
          rowKey={keyOf}
          row={(row) => (
            <MovableRow
              id={row.id}
              name={text(row)}
              sign={sign?.(row)}
              onDrop={() => drop(row)}
              onPress={onPress && (() => onPress(row))}
            />
          )}
        />
      </Reorder>
    </Page>
  );
}

interface MovableRowProps {
  id: string;
  name: string;
  sign?: ReactNode;
  onDrop: () => unknown;
  onPress?: () => unknown;
}

/**
 * The whole row takes `element`, but just the handle takes `grip`, so pressing the name or the bin
 * doesn't start a drag. `touch-none` on the handle keeps the browser from scrolling in place of
 * dragging.
 */
const MovableRow = ({ id, name, sign, onDrop, onPress }: MovableRowProps) => {
  const { isDragging, element, grip } = useReorder(id);
  const Tag = onPress ? 'button' : 'span';
  return (
    <div
      {...element}
      className={`relative flex items-center bg-card ${isDragging ? 'z-1 rounded-m shadow-bar' : 'rounded-l'}`}
    >
      <button
        type="button"
        aria-label={told`删除${name}`}
        onClick={() => void onDrop()}
        className="grid min-h-14 min-w-12 place-items-center text-alert active:opacity-60"
      >
        <Trash2 className="box-20" />
      </button>
      <Tag
        {...(onPress && { type: 'button' as const, onClick: () => void onPress() })}
        className={`type-15 flex min-h-14 min-w-0 flex-1 items-center gap-3 py-2 text-left wrap-anywhere ${onPress ? 'active:opacity-60' : ''}`}
      >
        {sign}
        {name}
      </Tag>
      <button
        type="button"
        aria-label={told`移动${name}`}
        {...grip}
        className="grid min-h-14 min-w-12 touch-none place-items-center text-mute"
      >
        <GripVertical className="box-20" />
      </button>
    </div>
  );
};
