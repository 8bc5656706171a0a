import { useLayoutEffect, useRef, useState } from 'react';
import { companyToday } from '@/utils/companyTime';

interface YearMonthsProps {
  /** "1985-06". */
  month: string;
  onYear: (month: string) => void;
  /** Without it only a year is asked for. */
  onMonth?: (month: string) => void;
  min?: string;
  max?: string;
}

const chosenLook = 'bg-picked font-semibold text-link ring-2 ring-select ring-inset';
const keyLook = 'type-17 min-h-11 rounded-m disabled:text-faint';
/** How many years before and after this one are offered where nothing else is said. */
const REACH = 10;

/** The years, five a row, and the months below: two presses to any month. A day of birth needs a `min` far back. */
export const YearMonths = ({ month, onYear, onMonth, min = '', max = '9999-12-31' }: YearMonthsProps) => {
  const [year = '', number = '01'] = month.split('-');
  const current = useRef<HTMLButtonElement>(null);
  // What was chosen before may lie further back; the years stay where they are while one chooses.
  const thisYear = Number(companyToday().slice(0, 4));
  const [usual] = useState(() => Math.min(Number(year), thisYear - REACH));
  const first = Number(min.slice(0, 4)) || usual;
  const last = Math.min(Number(max.slice(0, 4)), thisYear + REACH);
  useLayoutEffect(() => {
    const { current: key } = current;
    const box = key?.parentElement;
    if (box) box.scrollTop = key.offsetTop - (box.clientHeight - key.clientHeight) / 2;
  }, []);
  return (
    <div>
      <div className="relative grid h-[calc(258px*var(--grow))] grid-cols-[repeat(auto-fit,minmax(max(19%,calc(58px*var(--font-scale))),1fr))] content-start overflow-y-auto overscroll-contain border-y border-line px-3 [scrollbar-width:none]">
        {Array.from({ length: Math.max(1, last - first + 1) }, (_, index) => String(first + index)).map((each) => (
          <button
            key={each}
            ref={each === year ? current : undefined}
            type="button"
            aria-label={`${each}年`}
            aria-pressed={each === year}
            onClick={() => onYear(`${each}-${number}`)}
            className={`${keyLook} ${each === year ? chosenLook : ''}`}
          >
            {each}
          </button>
        ))}
      </div>
      {onMonth && (
        <div className="grid grid-cols-[repeat(auto-fit,minmax(max(16%,calc(48px*var(--font-scale))),1fr))] gap-y-1 px-3 pt-3">
          {Array.from({ length: 12 }, (_, index) => `${year}-${String(index + 1).padStart(2, '0')}`).map((each) => (
            <button
              key={each}
              type="button"
              aria-pressed={each === month}
              disabled={each < min.slice(0, 7) || each > max.slice(0, 7)}
              onClick={() => onMonth(each)}
              className={`${keyLook} ${each === month ? chosenLook : ''}`}
            >
              {Number(each.slice(5))}月
            </button>
          ))}
        </div>
      )}
    </div>
  );
};
