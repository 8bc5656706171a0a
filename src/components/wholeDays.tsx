import type { ReactNode } from 'react';

const DAY = /((?:\d{4}年)?\d{1,2}月\d{1,2}日(?: \d\d:\d\d)?)/;

/** A text whose days don't wrap in their middle. What is no text stays as it is. */
export const wholeDays = (text: ReactNode): ReactNode =>
  typeof text === 'string' && DAY.test(text) ? (
    <span>
      {text.split(DAY).map((part, place) =>
        place % 2 ? (
          <span key={place} className="whitespace-nowrap">
            {part}
          </span>
        ) : (
          part
        ),
      )}
    </span>
  ) : (
    text
  );
