import type { ReactNode } from 'react';
import { grouped } from '@/utils/money';
import { wholeDays } from './wholeDays';

/** What stands as a figure: a bare number gets its commas. */
export const written = (value: ReactNode) => (typeof value === 'number' ? grouped(value) : value);

interface FigureProps {
  label: ReactNode;
  value: ReactNode;
  unit?: string;
  /** Opens what explains it. */
  onPress?: () => unknown;
  /** `type-28` for the main one, `type-17` for small ones, and a colour where it warns. */
  look?: string;
  className?: string;
}

/** A figure with its small unit, over its name. */
export const Figure = ({ label, value, unit, onPress, look = 'type-22', className = '' }: FigureProps) => {
  const Tag = onPress ? 'button' : 'div';
  return (
    <Tag
      {...(onPress && { type: 'button' as const, onClick: () => void onPress() })}
      className={`min-w-0 text-left leading-tight ${onPress ? 'active:opacity-60' : ''} ${className}`}
    >
      {/* A unit that no longer fits beside its figure stands close under it. */}
      <span className={`flex flex-wrap items-baseline gap-x-0.5 font-semibold ${look}`}>
        <span className="min-w-0">{wholeDays(written(value)) ?? '--'}</span>
        {unit && <span className="type-13 font-normal whitespace-nowrap text-soft">{unit}</span>}
      </span>
      <span className="type-13 block text-soft">{label}</span>
    </Tag>
  );
};

/** Figures side by side, three in a row where the letters allow. */
export const Figures = ({ children }: { children: ReactNode }) => (
  <div className="grid grid-cols-[repeat(auto-fit,minmax(calc(80px*var(--font-scale)),1fr))] gap-x-2 gap-y-3">
    {children}
  </div>
);
