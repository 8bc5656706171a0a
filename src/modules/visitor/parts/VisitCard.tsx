import type { ReactNode } from 'react';
import { Face } from '@/components/Face';
import { RecordCard } from '@/components/RecordCard';
import type { Tone } from '@/components/Status';
import { wholeDays } from '@/components/wholeDays';
import { DateUtils } from '@/utils/DateUtils';
import { momentWords } from '@/utils/momentWords';

interface VisitCardProps {
  /** The main visitor, and how many they are in all. */
  party: {
    userName: string;
    imageUrl?: string | null;
    totalPeople?: number;
    peopleTotal?: number;
    startTime?: string | null;
    endTime?: string | null;
  };
  /** Where they come from or where they go. */
  text?: string | null;
  note?: string | null;
  time?: string | null;
  /** The time to the second, for records that have to prove it. */
  exact?: boolean;
  status?: readonly [tone: Tone, word: string];
  onPress?: () => unknown;
  /** What can be done right here. */
  children?: ReactNode;
}

/** "1月2日 09:00 – 11:00"; whoever registered for a day comes at any time of it. */
function visitWords(start?: string | null, end?: string | null) {
  const words = DateUtils.span(start, end);
  return words?.endsWith(' 00:00 – 23:59') ? DateUtils.dayWords(start) : words;
}

/** Visitors in a list, whichever list it is. */
export const VisitCard = ({ party, text, note, time, exact, ...card }: VisitCardProps) => {
  const { userName, imageUrl, totalPeople, peopleTotal, startTime, endTime } = party;
  const visit = visitWords(startTime, endTime);
  const people = totalPeople ?? peopleTotal ?? 1;
  return (
    <RecordCard
      sign={<Face name={userName} url={imageUrl} />}
      title={
        <>
          {userName}
          {people > 1 && <span className="type-13 font-normal text-soft"> 等{people}人</span>}
        </>
      }
      text={
        (text || visit) && (
          <>
            {text}
            {visit && <span className="block font-semibold text-ink">{wholeDays(visit)}</span>}
          </>
        )
      }
      who={note}
      when={time && (exact ? DateUtils.timeWords(time, 'HH:mm:ss') : momentWords(time))}
      {...card}
    />
  );
};
