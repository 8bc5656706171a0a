/*
 * Lets a person pick one or several things from a list in a sheet and hands the picked values to
 * `answer`. Choices that are there already go straight to `Rows`; a function goes through
 * `Loading` first, which shows `Rows` once they have come. `Rows` holds the ticks and the search
 * word and draws each choice as a `Row`. With `many`, presses only change the ticks until the
 * footer button answers; otherwise the first press does.
 */
import { type Ref, useState } from 'react';
import { VirtualRows } from '../list/VirtualRows';
import { Missing } from '../Missing';
import { NorBtn } from '../NorBtn';
import { TextInput } from '../TextInput';
import { Tick } from '../Tick';
import { useLoad } from '../useLoad';
import { useShiftGuard } from '../useShiftGuard';
import type { OverlayProps } from './overlay';
import { Sheet } from './Sheet';

export interface Choice<Value> {
  text: string;
  /**
   * Compared with `includes`, so an object has to be the very same one here and in `chosen`; an
   * equal copy counts as another value.
   */
  value: Value;
  note?: string;
  /** In red: what it starts can't be taken back. */
  danger?: boolean;
  /** It stays as it is, ticked or not. */
  fixed?: boolean;
}
/** The choices, or what loads them while the sheet already stands. */
export type Choices<Value> = readonly Choice<Value>[] | (() => Promise<readonly Choice<Value>[] | null | undefined>);

/** From this many rows on, looking for one is quicker than reading them all. */
const MANY = 12;

interface ChoiceSheetProps<Value> extends OverlayProps<Value[]> {
  title: string;
  choices: Choices<Value>;
  chosen: readonly Value[];
  /** Several may be ticked; otherwise a press answers at once. */
  many?: boolean;
}

/** One or several of a list of things; the current ones are marked. */
export function ChoiceSheet<Value>({ choices, ...props }: ChoiceSheetProps<Value>) {
  return typeof choices === 'function' ? <Loading {...props} load={choices} /> : <Rows {...props} choices={choices} />;
}

/**
 * A component of its own, so that `useLoad` runs only where there is something to load.
 */
function Loading<Value>({
  load,
  ...props
}: Omit<ChoiceSheetProps<Value>, 'choices'> & { load: Extract<Choices<Value>, () => unknown> }) {
  const loaded = useLoad(load);
  const { data } = loaded;
  // They come where somebody may just be pressing beside the sheet, to close it.
  const box = useShiftGuard(data ?? [], ({ value }) => value, { always: true });
  // An empty list counts as loaded and gets the empty text of `Rows`. While nothing has come, or
  // the answer is null, the sheet below stands in and can still be closed.
  if (data) return <Rows {...props} choices={data} box={box} />;
  return (
    <Sheet visible={props.visible} title={props.title} onClose={props.onClose}>
      <div className="px-4 pb-4">
        <Missing of={loaded} place="card" empty="暂无数据" />
      </div>
    </Sheet>
  );
}

interface RowsProps<Value> extends Omit<ChoiceSheetProps<Value>, 'choices'> {
  choices: readonly Choice<Value>[];
  /**
   * Comes from `Loading` only; choices that were there from the start need no guard.
   */
  box?: Ref<HTMLDivElement>;
}

function Rows<Value>(props: RowsProps<Value>) {
  const { visible, title, choices, many, answer, onClose, box } = props;
  // Only the first value is taken from the props. Ticks live here from then on, and closing
  // without an answer leaves the caller's list as it was.
  const [chosen, setChosen] = useState(props.chosen);
  const [word, setWord] = useState('');
  // Counts all choices and not the found ones, or the search field would vanish while somebody
  // types.
  const searches = choices.length > MANY;
  const wanted = word.trim().toLowerCase();
  // The line break keeps a word from matching across the two: with `ab` and `cd`, `bc` finds
  // nothing. An empty word is in every text, so all rows stay.
  const found = choices.filter(({ text, note = '' }) => `${text}\n${note}`.toLowerCase().includes(wanted));
  // In a long list the current one would be out of sight.
  const isFirst = ({ value }: Choice<Value>) => props.chosen.includes(value);
  // Goes by what was chosen when the sheet opened, not by the ticks, so no row jumps away under
  // the finger. With C chosen, A, B, C stand as C, A, B.
  const rows = searches ? [...found.filter(isFirst), ...found.filter((row) => !isFirst(row))] : found;
  // Resetting keeps those of them that are ticked. Its button is off when nothing else is ticked,
  // also when nothing is ticked at all.
  const fixed = choices.filter((choice) => choice.fixed).map(({ value }) => value);
  // Looked up in all choices, so ticked ones that the search hides are still named. They stand in
  // the order of the list, not of the presses.
  const named = choices.filter(({ value }) => chosen.includes(value)).map(({ text }) => text);
  const press = (value: Value) => {
    if (!many) return answer([value]);
    // Makes a new array each time, since the first one belongs to the caller. From 1 and 2,
    // pressing 1 leaves 2, and pressing 3 then gives 2 and 3.
    setChosen(chosen.includes(value) ? chosen.filter((each) => each !== value) : [...chosen, value]);
  };
  return (
    <Sheet
      visible={visible}
      title={title}
      onClose={onClose}
      high={searches}
      footer={
        many && <NorBtn text={`选定 ${chosen.length} 项`} onPress={() => answer([...chosen])} className="min-h-12" />
      }
    >
      {many && (
        <p className="type-13 flex flex-none items-center gap-3 pr-2 pl-4 text-soft">
          <span className="min-w-0 flex-1 truncate">{named.length ? `已选择：${named.join('、')}` : '还没有选择'}</span>
          <button
            type="button"
            disabled={chosen.every((value) => fixed.includes(value))}
            onClick={() => setChosen(chosen.filter((value) => fixed.includes(value)))}
            className="min-h-11 min-w-11 px-2 text-link disabled:text-mute"
          >
            重置
          </button>
        </p>
      )}
      {searches && (
        <div className="flex-none px-4 pt-0.5 pb-2">
          <TextInput
            label="搜索"
            type="search"
            enterKeyHint="search"
            value={word}
            onChangeText={setWord}
            className="type-15 min-h-11 bg-fill px-3"
          />
        </div>
      )}
      {/* biome-ignore lint/a11y/useAriaPropsSupportedByRole: both roles know it */}
      <div
        ref={box}
        role={many ? 'group' : 'radiogroup'}
        aria-label={title}
        className={`px-2 pb-5 ${searches ? 'min-h-0 flex-1 overflow-y-auto' : ''}`}
      >
        <VirtualRows look="plain" rows={rows}>
          {(choice) => (
            <Row
              {...choice}
              many={many}
              chosen={chosen.includes(choice.value)}
              word={wanted}
              onPress={() => press(choice.value)}
            />
          )}
        </VirtualRows>
        {!rows.length && (
          <p className="type-15 px-2 py-4 text-soft">{wanted ? '没有找到，换个词试试' : '没有可选的'}</p>
        )}
      </div>
    </Sheet>
  );
}

interface RowProps extends Omit<Choice<unknown>, 'value'> {
  chosen: boolean;
  many?: boolean;
  /** What is searched for stands in bold. */
  word: string;
  onPress: () => void;
}

/**
 * A fixed row is a disabled button, so `onPress` can't run for it. With `many` the tick box is
 * there even when empty; otherwise only the chosen row has one.
 */
const Row = ({ text, note, danger, fixed, chosen, many, word, onPress }: RowProps) => {
  // Stays -1 without a word, or where only the note matches, and the text is then drawn in one
  // piece. In `华阳模具` the word `模具` is at 2, so `华阳` stays plain and the rest is bold. Only the
  // first match is marked, cut from the text as written, so capitals stay.
  const place = word ? text.toLowerCase().indexOf(word) : -1;
  return (
    // biome-ignore lint/a11y/useAriaPropsSupportedByRole: both roles know it
    <button
      type="button"
      role={many ? 'checkbox' : 'radio'}
      aria-checked={chosen}
      disabled={fixed}
      onClick={onPress}
      className={`flex min-h-14 w-full items-center gap-3 rounded-m px-2 py-2 text-left active:bg-fill disabled:opacity-60 ${chosen ? 'bg-picked' : ''}`}
    >
      <span className="min-w-0 flex-1 wrap-anywhere">
        <span className={`type-15 block ${chosen ? 'font-semibold text-link' : danger ? 'text-alert' : ''}`}>
          {place < 0 ? (
            text
          ) : (
            <>
              {text.slice(0, place)}
              <b className="font-semibold">{text.slice(place, place + word.length)}</b>
              {text.slice(place + word.length)}
            </>
          )}
        </span>
        {note && <span className="type-13 block text-soft">{note}</span>}
      </span>
      {(chosen || many) && <Tick checked={chosen} />}
    </button>
  );
};
