import type { ReactNode } from 'react';
import { Status, type Tone } from './Status';
import { wholeDays } from './wholeDays';
import { Yuan } from './Yuan';

interface RecordCardProps {
  /** What and how much: "年假 2 天". */
  title: ReactNode;
  /** In yuan, at the right of the title; the status then stands under it. */
  amount?: number;
  /** One line why. */
  text?: ReactNode;
  who?: ReactNode;
  when?: ReactNode;
  /** Where it stands: `status={['waiting', '待审批']}`. */
  status?: readonly [tone: Tone, word: string];
  /** At the left: a `Face` with a small `Tile` on it, or a `Tile`. */
  sign?: ReactNode;
  onPress?: () => unknown;
  /** In place of all its words, for a screen reader. */
  spoken?: string;
  /** A small key of its own at the upper right, as wide as high. */
  corner?: ReactNode;
  /** What can be done with it right here, or what is wrong with it. */
  children?: ReactNode;
}

/** A record in a list: what it is, why, and who wants it when. A press opens it. */
export const RecordCard = (props: RecordCardProps) => {
  const { title, amount, text, who, when, status, sign, onPress, spoken, corner, children } = props;
  const Tag = onPress ? 'button' : 'div';
  const state = status && <Status tone={status[0]}>{status[1]}</Status>;
  const hasAmount = amount !== undefined;
  return (
    <div className="relative flex-none rounded-l bg-card shadow-card">
      <Tag
        {...(onPress && { type: 'button' as const, onClick: () => void onPress(), 'aria-label': spoken })}
        className={`flex w-full gap-3 p-3 text-left ${onPress ? 'active:opacity-60' : ''}`}
      >
        {sign}
        <span className="min-w-0 flex-1 wrap-anywhere">
          <span className={`flex flex-wrap items-start gap-x-2 ${corner ? 'pr-9' : ''}`}>
            <span className="type-17 min-w-0 flex-1 basis-[6em] font-semibold">{wholeDays(title)}</span>
            {hasAmount ? <Yuan value={amount} /> : state}
          </span>
          {(text || (hasAmount && state)) && (
            <span className="type-15 mt-0.5 flex flex-wrap items-start gap-x-2 text-soft">
              <span className="min-w-0 flex-1 basis-[9em]">{wholeDays(text)}</span>
              {hasAmount && state}
            </span>
          )}
          {(who || when) && (
            <span className="type-13 mt-1 flex flex-wrap gap-x-2 text-mute">
              <span className="flex-1 basis-[6em]">{wholeDays(who)}</span>
              {wholeDays(when)}
            </span>
          )}
        </span>
      </Tag>
      {corner && <div className="absolute top-0 right-0">{corner}</div>}
      {children && <div className="flex flex-wrap justify-end gap-2 px-3 pb-3">{children}</div>}
    </div>
  );
};
