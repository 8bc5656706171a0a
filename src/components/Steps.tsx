interface StepsProps {
  /** At most four, so that they stand side by side. */
  names: readonly string[];
  /** The place of the one whose turn it is; the number of names means that all is done. */
  now: number;
}

/** How far a record has come: a bar for each step, green once it is past. Stands under the screen's head. */
export const Steps = ({ names, now }: StepsProps) => (
  <ol className="grid flex-none grid-cols-[repeat(auto-fit,minmax(calc(64px*var(--font-scale)),1fr))] gap-x-1 gap-y-2 px-4 pt-1 pb-2">
    {names.map((name, place) => (
      <li
        key={name}
        aria-current={place === now ? 'step' : undefined}
        className={`type-13 ${place === now ? 'font-semibold' : place < now ? 'text-soft' : 'text-mute'}`}
      >
        <span
          className={`mb-1 block h-[3px] rounded-full ${place < now ? 'bg-good' : place === now ? 'bg-action' : 'bg-line'}`}
        />
        {name}
      </li>
    ))}
  </ol>
);
