import { type LucideIcon, Minus, Plus } from 'lucide-react';
import { told } from '@/utils/told';

interface StepperProps {
  /** What is counted; spoken with the keys. */
  label: string;
  value: number;
  onChange: (value: number) => unknown;
  min?: number;
  max: number;
}

/** Minus, count, plus. Minus and count come with the first one, so that a list isn't full of zeros. */
export const Stepper = ({ label, value: given, onChange, min = 0, max }: StepperProps) => {
  // Some back ends send figures as texts: "1" and 1 more would be 11.
  const value = Number(given) || 0;
  const key = (Icon: LucideIcon, words: string, by: number, look: string) => (
    <button
      type="button"
      aria-label={told`${words}${label}`}
      disabled={value + by < min || value + by > max}
      onClick={() => void onChange(value + by)}
      // Larger to press than to see.
      className="group -m-1 grid min-h-11 min-w-11 place-items-center p-1"
    >
      <span
        className={`box-36 grid place-items-center rounded-m shadow-edge group-active:opacity-60 group-disabled:bg-fill group-disabled:text-mute group-disabled:opacity-60 ${look}`}
      >
        <Icon className="box-20" strokeWidth={2.2} />
      </span>
    </button>
  );
  return (
    <span className="ml-auto flex items-center">
      {value > 0 && (
        <>
          {key(Minus, '减少', -1, 'bg-fill text-ink')}
          <span aria-live="polite" className="type-17 min-w-[2em] text-center font-semibold">
            {value}
          </span>
        </>
      )}
      {key(Plus, '增加', 1, 'bg-[#ffecd6] text-warm')}
    </span>
  );
};
