import type { ReactNode } from 'react';
import { Face } from '@/components/Face';
import { RecordCard } from '@/components/RecordCard';
import type { Tone } from '@/components/Status';
import { momentWords } from '@/utils/momentWords';

interface VisitCardProps {
  /** The main visitor, and how many they are in all. */
  party: { userName: string; imageUrl?: string | null; totalPeople?: number; peopleTotal?: number };
  /** Where they come from or where they go. */
  text?: string | null;
  note?: string | null;
  time?: string | null;
  status?: readonly [tone: Tone, word: string];
  onPress?: () => unknown;
  /** What can be done right here. */
  children?: ReactNode;
}

/** Visitors in a list, whichever list it is. */
export const VisitCard = ({ party, text, note, time, ...card }: VisitCardProps) => {
  const { userName, imageUrl, totalPeople, peopleTotal } = party;
  return (
    <RecordCard
      sign={<Face name={userName} url={imageUrl} />}
      title={
        <>
          {userName}
          <span className="type-13 font-normal text-soft"> 等{totalPeople ?? peopleTotal}人</span>
        </>
      }
      text={text}
      who={note}
      when={time && momentWords(time)}
      {...card}
    />
  );
};
