import { type ReactNode, type RefObject, useState } from 'react';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { usePersistedState } from '../form/usePersistedState';
import { ListScreen, type ListScreenProps } from '../list/ListScreen';
import { uniqueKey } from '../list/uniqueKeys';
import { asText } from '../list/useLeft';
import { VirtualRows } from '../list/VirtualRows';
import { NorBtn } from '../NorBtn';
import { Sheet } from '../overlay/Sheet';
import { BarSum, type Sum } from '../Page';
import { Tick } from '../Tick';
import { ChoiceRow } from './ChoiceRow';

/** What a row says. */
interface Words<Row> {
  text: (row: Row) => ReactNode;
  /** Stands under the text. */
  note?: (row: Row) => ReactNode;
  /** Stands before the text: a `Face`, a `Tile`. */
  sign?: (row: Row) => ReactNode;
  /** Why a row can't be chosen. */
  blocked?: (row: Row) => string | false | undefined;
}

interface One<Row> {
  many?: false;
  chosen?: Row;
  /** A press on a row answers at once. */
  onPick: (row: Row) => void;
}

interface Many<Row> {
  many: true;
  chosen?: Row[];
  max?: number;
  /** Offers to take all rows at once: for lists that are there as a whole. */
  all?: boolean;
  /** Stands over the rows. */
  top?: ReactNode;
  /** What the chosen ones come to, beside the key. */
  sum?: (rows: Row[]) => Sum;
  /** Gets the rows in the order of choosing. */
  onPick: (rows: Row[]) => void;
  /** Hears of each change, also from whoever then leaves without an answer. */
  onChange?: (rows: Row[]) => void;
  /** In place of the sheet that shows the chosen ones: opens something that hands those which remain to `change`. */
  review?: (rows: Row[]) => void;
  /** Receives the function that replaces the chosen rows, for the answer of a `review`, which may come after a page reload. */
  change?: RefObject<((rows: Row[]) => void) | undefined>;
}

/** Where the rows come from, as for every list. */
type From<Row, Values extends object> = Pick<
  ListScreenProps<Row, Values>,
  'load' | 'tabs' | 'size' | 'rowKey' | 'search' | 'filter' | 'deps' | 'head' | 'sections' | 'empty' | 'end'
>;

type PickScreenProps<Row, Values extends object> = From<Row, Values> & Words<Row> & (One<Row> | Many<Row>);

/**
 * A screen to choose one or several rows of a list. Those chosen before stand first. What it answers goes to the screen
 * that asked: `onPick={useAnswer<'PickTrips'>()}`.
 */
export function PickScreen<Row, Values extends object = Record<string, unknown>>(props: PickScreenProps<Row, Values>) {
  const { text, note, sign, blocked, many, chosen, onPick, ...list } = props;
  const { load } = list;
  const rowKey = uniqueKey(list.rowKey);
  const keyed = (rows: Row[]) => new Map(rows.map((row) => [rowKey(row), row]));
  const [before] = useState(() => (many ? (chosen ?? []) : chosen ? [chosen] : []));
  const [picked, keepPicked] = usePersistedState<ReadonlyMap<string, Row>>('picked', () => keyed(before), {
    answers: true,
  });
  const setPicked = (next: ReadonlyMap<string, Row>) => {
    keepPicked(next);
    if (many) props.onChange?.([...next.values()]);
  };
  /** Those chosen when the sheet was opened: who is dropped there can be taken back. */
  const [reviewed, setReviewed] = useState<Row[]>([]);
  const [reviewing, setReviewing] = useState(false);
  const max = (many && props.max) || Number.POSITIVE_INFINITY;

  const press = (row: Row) => {
    if (!many) return onPick(row);
    const next = new Map(picked);
    if (!next.delete(rowKey(row))) next.set(rowKey(row), row);
    if (next.size > max) return void ToastUtils.show(`最多选 ${max} 项`);
    setPicked(next);
  };
  const draw = (row: Row) => {
    const reason = blocked?.(row);
    return (
      <ChoiceRow
        many={many}
        checked={picked.has(rowKey(row))}
        disabled={!!reason && !picked.has(rowKey(row))}
        sign={sign?.(row)}
        note={reason || note?.(row)}
        onPress={() => press(row)}
      >
        {text(row)}
      </ChoiceRow>
    );
  };
  const allOf = (rows: Row[]) => {
    const free = rows.filter((row) => !blocked?.(row));
    const checked = free.every((row) => picked.has(rowKey(row)));
    const onPress = () => {
      const all = keyed(free);
      setPicked(new Map([...picked].filter(([key]) => !checked || !all.has(key)).concat(checked ? [] : [...all])));
    };
    return { checked, onPress };
  };
  if (many && props.change) props.change.current = (rows) => setPicked(keyed(rows));
  const review = () => {
    if (many && props.review) props.review([...picked.values()]);
    else {
      setReviewed([...picked.values()]);
      setReviewing(true);
    }
  };
  /** Those chosen before stand first until somebody looks for others. */
  const isNarrowed = ({ search, ...values }: { search: string }) =>
    !!search || asText(values) !== asText(list.filter?.start ?? {});

  return (
    <>
      <ListScreen<Row, Values>
        empty="没有可选的内容"
        {...list}
        joined
        load={
          load &&
          (async (query, page, size) => {
            const answer = await load(query, page, size);
            // A row that comes again with its page is shown once, and with what that page says of it.
            const first = (rows: Row[]) => {
              if (page !== 1 || isNarrowed(query)) return rows;
              const [again, known] = [keyed(rows), keyed(before)];
              const top = before.map((row) => again.get(rowKey(row)) ?? row);
              return [...top, ...rows.filter((row) => !known.has(rowKey(row)))];
            };
            if (Array.isArray(answer) || !answer) return answer && first(answer);
            // The list doesn't count those that aren't its own: it would end before its last rows.
            const own = keyed(answer.rows);
            const others = isNarrowed(query) ? [] : before.filter((row) => !own.has(rowKey(row)));
            const total = answer.total === undefined ? undefined : answer.total + others.length;
            return { ...answer, rows: first(answer.rows), total };
          })
        }
        row={draw}
        top={
          many &&
          ((answer) => (
            <>
              {props.top}
              {props.all && !!answer?.rows.length && <AllKey {...allOf(answer.rows)} />}
            </>
          ))
        }
        footer={
          many && (
            <>
              <button
                type="button"
                disabled={!picked.size}
                onClick={review}
                className="type-15 min-h-11 pr-4 text-link disabled:text-mute"
              >
                查看已选
              </button>
              {props.sum && <BarSum {...props.sum([...picked.values()])} />}
              <NorBtn
                text={`${translate('platform.take')} ${picked.size || ''}`}
                className="flex-1"
                btnDisabled={!picked.size && !before.length}
                onPress={() => onPick([...picked.values()])}
              />
            </>
          )
        }
      />
      <Sheet visible={reviewing} title={`已选 ${picked.size}`} onClose={() => setReviewing(false)}>
        <div className="pb-4">
          <VirtualRows rows={reviewed} rowKey={rowKey}>
            {draw}
          </VirtualRows>
        </div>
      </Sheet>
    </>
  );
}

const AllKey = ({ checked, onPress }: { checked: boolean; onPress: () => void }) => (
  <button
    type="button"
    role="checkbox"
    aria-checked={checked}
    onClick={onPress}
    className="type-15 -my-2 flex min-h-11 flex-none items-center gap-3 self-end px-4"
  >
    全选
    <Tick checked={checked} />
  </button>
);
