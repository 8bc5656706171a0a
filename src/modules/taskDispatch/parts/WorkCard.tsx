import type { ReactNode } from 'react';
import { Face } from '@/components/Face';
import { RecordCard } from '@/components/RecordCard';
import type { Tone } from '@/components/Status';

export type Amount = readonly [label: string, value: ReactNode];

interface WorkCardProps {
  /** Whose work it is; without it the card starts with the title. */
  person?: string;
  title: string;
  status?: readonly [Tone, string];
  /** Three at most: "报工 42 件". */
  amounts: readonly Amount[];
  /** What kind of work, and who decides. */
  kind?: ReactNode;
  when?: string;
  onPress?: () => unknown;
}

/** A report or an order in a list. */
export const WorkCard = ({ person, title, status, amounts, kind, when, onPress }: WorkCardProps) => (
  <RecordCard
    sign={person && <Face name={person} />}
    title={person ?? title}
    status={status}
    text={
      <>
        {person && <span className="block">{title}</span>}
        <Amounts amounts={amounts} />
      </>
    }
    who={kind}
    when={when}
    onPress={onPress}
  />
);

/** Figures in one line, each after its name. */
export const Amounts = ({ amounts }: { amounts: readonly Amount[] }) =>
  amounts.length > 0 && (
    <span className="mt-1 flex flex-wrap gap-x-4">
      {amounts.map(([label, value]) => (
        <span key={label} className="type-13">
          {label} <span className="type-17 font-semibold text-ink">{value ?? '--'}</span>
        </span>
      ))}
    </span>
  );
