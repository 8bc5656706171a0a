import type { Option } from './fields';

interface BoxesProps {
  options: Option[];
  chosen: readonly unknown[];
  onPick: (option: Option) => void;
}

/** Choices that stand open: the chosen one is ringed. */
export const Boxes = ({ options, chosen, onPick }: BoxesProps) => (
  <div
    // Four stand two by two: one alone in its row looks like another kind of choice.
    className={`grid gap-2 ${options.length === 4 ? 'grid-cols-[repeat(auto-fit,minmax(max(calc(92px*var(--grow)),34%),1fr))]' : 'grid-cols-[repeat(auto-fit,minmax(calc(92px*var(--grow)),1fr))]'}`}
  >
    {options.map((option) => {
      const on = chosen.includes(option.value);
      return (
        <button
          key={option.value}
          type="button"
          aria-pressed={on}
          disabled={option.disabled}
          onClick={() => onPick(option)}
          className={`min-h-12 rounded-m px-3 py-2 text-left disabled:opacity-50 ${on ? 'bg-picked text-link ring-2 ring-select ring-inset' : 'bg-page'}`}
        >
          <span className="type-15 block font-semibold">{option.label}</span>
          {option.note && <span className="type-13 block text-soft">{option.note}</span>}
        </button>
      );
    })}
  </div>
);
