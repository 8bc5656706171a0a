import type { ReactNode } from 'react';

interface PassCardProps {
  /** Whose it is, with a sign of 24 before the name. */
  sender: ReactNode;
  /** One line, large. */
  title: ReactNode;
  /** More about it in the dark part: a day, a place. */
  facts?: ReactNode;
  /** The code, `<QrCode className="-my-3 w-68" …>`: black on white with nothing on or near it. */
  code: ReactNode;
  /** Words below the code. */
  note?: ReactNode;
}

/** Something to show at a gate: dark above, the code on white below, notches where it could be torn. */
export const PassCard = ({ sender, title, facts, code, note }: PassCardProps) => (
  <section className="flex-none overflow-hidden rounded-l bg-card shadow-card">
    <div className="relative overflow-hidden bg-ink px-6 pt-6 pb-7 text-white">
      <svg
        aria-hidden="true"
        viewBox="0 0 200 200"
        className="absolute -top-16 -right-14 size-64 text-white opacity-[.07]"
        fill="none"
        stroke="currentColor"
        strokeWidth="9"
      >
        <circle cx="100" cy="100" r="30" />
        <circle cx="100" cy="100" r="58" />
        <circle cx="100" cy="100" r="86" />
      </svg>
      <div className="type-15 relative flex items-center gap-2 text-on-ink">{sender}</div>
      <h2 className="type-28 relative mt-4 leading-tight font-semibold wrap-anywhere">{title}</h2>
      {facts && <div className="type-15 relative mt-2 text-on-ink">{facts}</div>}
    </div>
    <div className="relative flex flex-col items-center border-t-2 border-dashed border-line px-6 pt-7 pb-6 text-center">
      <span className="absolute -top-3 -left-3 size-6 rounded-full bg-page" />
      <span className="absolute -top-3 -right-3 size-6 rounded-full bg-page" />
      {code}
      {note && <div className="type-15 mt-4 text-balance">{note}</div>}
    </div>
  </section>
);
