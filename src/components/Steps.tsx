interface StepsProps {
  /** At most four, so that they stand side by side. */
  names: readonly string[];
  /** The place of the one whose turn it is; the number of names means that all is done. */
  now: number;
  /** Under the names, such as the day on which each was taken. */
  notes?: readonly (string | undefined)[];
  /** Within a card, in place of under the screen's head. */
  inCard?: boolean;
}

/** How far a record has come: a bar for each step, green once it is past. */
export const Steps = ({ names, now, notes = [], inCard }: StepsProps) => (
  <ol
    className={`grid flex-none grid-cols-[repeat(auto-fit,minmax(calc(64px*var(--font-scale)),1fr))] gap-x-1 gap-y-2 ${inCard ? '' : 'px-4 pt-1 pb-2'}`}
  >
    {names.map((name, place) => (
      <li
        key={place}
        aria-current={place === now ? 'step' : undefined}
        className={`type-13 ${place === now ? 'font-semibold' : place < now ? 'text-soft' : 'text-mute'}`}
      >
        <span
          className={`mb-1 block h-[3px] rounded-full ${place < now ? 'bg-good' : place === now ? 'bg-action' : 'bg-line'}`}
        />
        {name}
        {notes[place] && <span className="block font-normal text-mute">{notes[place]}</span>}
      </li>
    ))}
  </ol>
);
