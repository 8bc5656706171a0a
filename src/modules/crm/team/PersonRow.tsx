/*
 * Draws one person as a pressable row: name and note to the left, a few figures and an arrow to
 * the right. It keeps no state; the lists that use it supply the figures and decide what a press
 * opens.
 */
import { ChevronRight } from 'lucide-react';
import type { ReactNode } from 'react';
import { PersonLine } from '@/components/PersonLine';

/**
 * The labels in `figures` also serve as React keys, so they must differ within a row.
 */
interface PersonRowProps {
  name: string;
  note?: string;
  /** At most three, each over its name. */
  figures: readonly (readonly [label: string, value: ReactNode])[];
  /**
   * Whatever it returns is dropped, so a handler may hand back the promise of a navigation.
   */
  onPress: () => unknown;
}

/** Somebody with their figures; a press opens what stands behind these. */
export const PersonRow = ({ name, note, figures, onPress }: PersonRowProps) => (
  <button
    type="button"
    onClick={() => void onPress()}
    className="min-h-16 w-full px-4 py-2 text-left active:opacity-60"
  >
    <PersonLine name={name} note={note}>
      <span className="flex items-center gap-4">
        {figures.map(([label, value]) => (
          <span key={label} className="min-w-[3em] text-right leading-tight">
            <span className="type-17 block font-semibold">{value}</span>
            <span className="type-13 block text-soft">{label}</span>
          </span>
        ))}
        <ChevronRight aria-hidden className="box-16 text-mute" />
      </span>
    </PersonLine>
  </button>
);
