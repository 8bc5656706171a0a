/**
 * Draws counts as toggle buttons and keeps no state: the parent passes chosen in and learns of a
 * press through onChoose, which gets undefined when the figure was on already.
 */
interface FilterFigure<Name> {
  name: Name;
  label: string;
  /** Should rather be none. */
  warns?: boolean;
}

interface FigureFilterProps<Name extends string> {
  figures: readonly FilterFigure<Name>[];
  /** Nothing until they are known. */
  counts?: Partial<Record<Name, number>> | null;
  chosen?: Name;
  onChoose: (name?: Name) => void;
}

/** Figures that narrow the list below to what they count; a second press lets go. */
export const FigureFilter = <Name extends string>({ figures, counts, chosen, onChoose }: FigureFilterProps<Name>) => (
  <div className="grid flex-none grid-cols-[repeat(auto-fit,minmax(min(calc(88px*var(--font-scale)),45%),1fr))] gap-2">
    {figures.map(({ name, label, warns }) => {
      const on = name === chosen;
      // Keeps unknown apart from none: without counts the figure shows --, while a name that known
      // counts lack shows 0. Neither of them turns a warning figure to the alert colour.
      const count = counts && (counts[name] ?? 0);
      return (
        <button
          key={name}
          type="button"
          aria-pressed={on}
          onClick={() => onChoose(on ? undefined : name)}
          className={`min-h-14 rounded-m px-3 py-2 text-left leading-tight shadow-card ${on ? 'bg-picked ring-2 ring-select ring-inset' : 'bg-card'}`}
        >
          <span className={`type-22 block font-semibold ${warns && count ? 'text-alert' : ''}`}>{count ?? '--'}</span>
          <span className={`type-13 ${on ? 'font-semibold text-link' : 'text-soft'}`}>{label}</span>
        </button>
      );
    })}
  </div>
);
