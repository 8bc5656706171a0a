/*
 * Draws a row of status buttons for a value that the caller owns, and scrolls the row whenever
 * that value changes.
 */
import { useEffect, useRef } from 'react';
import { memberStatuses } from './memberStatus';

/**
 * The position in memberStatuses is the status value: the first is 0, the second 1. Reordering
 * that list changes what gets selected. Undefined stands for no narrowing.
 */
const options = [{ label: '全部', value: undefined }, ...memberStatuses.map(({ label }, value) => ({ label, value }))];

/** The ways in which members can stand, to narrow a list down; the chosen one stays in view. */
export const StatusFilter = ({ value, onSelect }: { value?: number; onSelect: (value?: number) => void }) => {
  const row = useRef<HTMLDivElement>(null);
  // Runs after rendering, when aria-pressed already marks the new choice. An offset of 300 scrolls
  // to 180, which keeps earlier buttons in sight; a negative result stops at 0.
  useEffect(() => {
    const chosen = row.current?.querySelector<HTMLElement>('[aria-pressed=true]');
    if (chosen) row.current?.scrollTo({ left: chosen.offsetLeft - 120 });
  }, [value]);
  return (
    <div ref={row} className="flex gap-2 overflow-x-auto px-3 py-2 [scrollbar-width:none]">
      {options.map((option) => (
        <button
          key={option.label}
          type="button"
          aria-pressed={option.value === value}
          onClick={() => onSelect(option.value)}
          className={`type-15 min-h-9 flex-none rounded-full px-3 ${option.value === value ? 'bg-picked text-link ring-2 ring-select ring-inset' : 'bg-card text-soft'}`}
        >
          {option.label}
        </button>
      ))}
    </div>
  );
};
