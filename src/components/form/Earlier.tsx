import { NorBtn } from '../NorBtn';
import type { Patch } from './turns';

interface EarlierProps<Row, Draft> {
  /** The newest first. */
  rows: Row[];
  text: (row: Row) => string;
  /** What the form takes over from it. */
  load: (row: Row) => Promise<Partial<Draft>>;
  patch: Patch<Draft>;
}

const SHOWN = 3;

/** What somebody has asked for before: one press fills the form with it. */
export function Earlier<Row, Draft>({ rows, text, load, patch }: EarlierProps<Row, Draft>) {
  // Who asks for the same every week sees it once.
  const known = rows.filter((row, place) => rows.findIndex((each) => text(each) === text(row)) === place);
  if (!known.length) return null;
  return (
    <div
      role="group"
      aria-label="和以前一样"
      className="-mx-3 flex flex-none items-center gap-2 overflow-x-auto px-4 pb-1"
    >
      <span aria-hidden className="type-13 flex-none text-soft">
        和以前一样
      </span>
      {known.slice(0, SHOWN).map((row) => (
        <NorBtn
          key={text(row)}
          look="light"
          className="flex-none"
          text={text(row)}
          onPress={() => {
            const found = load(row);
            patch(found);
            return found;
          }}
        />
      ))}
    </div>
  );
}
