interface SegmentsProps<Key extends string | number> {
  choices: readonly (readonly [key: Key, word: string])[];
  value: Key;
  onChange: (key: Key) => void;
  /** Where it stands on a ground of the page's own colour. */
  onPage?: boolean;
}

/** Two or three views of the same thing, side by side. */
export const Segments = <Key extends string | number>({ choices, value, onChange, onPage }: SegmentsProps<Key>) => (
  <div role="tablist" className={`inline-flex flex-none rounded-m p-0.5 ${onPage ? 'bg-line' : 'bg-fill'}`}>
    {choices.map(([key, word]) => (
      <button
        key={key}
        type="button"
        role="tab"
        aria-selected={key === value}
        onClick={() => onChange(key)}
        className="-my-1 min-h-11 min-w-11 py-1"
      >
        <span
          className={`type-13 flex min-h-8 items-center justify-center rounded-[10px] px-3 ${key === value ? 'bg-card font-semibold text-link shadow-card' : 'text-soft'}`}
        >
          {word}
        </span>
      </button>
    ))}
  </div>
);
