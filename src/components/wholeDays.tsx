import type { ReactNode } from 'react';

/** Days, and the numbers of documents such as HT-2026-018. */
const WHOLE = /((?:\d{4}年)?\d{1,2}月\d{1,2}日(?: \d\d:\d\d)?|[A-Z]+\d*(?:-\d+)+)/;

/** A day that is too long for its line even alone wraps after its year. */
const Day = ({ day }: { day: string }) => {
  const [year, rest] = day.split('年');
  return (
    <span className="inline-block break-keep">
      {rest ? (
        <>
          {year}年<wbr />
          {rest}
        </>
      ) : (
        day
      )}
    </span>
  );
};

/** A text whose days and document numbers don't wrap in their middle. What is no text stays as it is. */
export const wholeDays = (text: ReactNode): ReactNode =>
  typeof text === 'string' && WHOLE.test(text) ? (
    <span>{text.split(WHOLE).map((part, place) => (place % 2 ? <Day key={place} day={part} /> : part))}</span>
  ) : (
    text
  );
