/*
 * Draws a lead as a card whose upper part is one button that calls `onPress`. What the caller
 * passes as `children` stands beside that button and not in it, so pressing something there
 * doesn't also run `onPress`. Status, description and the person in charge are left out when
 * empty, while a time without words shows as '-'.
 */
import type { ReactNode } from 'react';
import { Status } from '@/components/Status';
import { momentWords } from '@/utils/momentWords';
import type { Lead } from '../records';
import { leadTone } from './leadStatuses';

/** A row of the lead lists; `children` stand below it. */
export const LeadCard = ({ lead, onPress, children }: { lead: Lead; onPress: () => void; children?: ReactNode }) => {
  const { name, statusName, describe, customername, chargeName, lastModificationTime } = lead;
  // `children` may be false, as for a row of the pool without a button; the lower row then goes,
  // padding included.
  return (
    <div className="rounded-l bg-card shadow-card">
      <button type="button" onClick={onPress} className="flex w-full flex-col gap-1 p-3 text-left active:opacity-80">
        <span className="flex w-full flex-wrap items-start justify-between gap-2">
          <span className="type-15 min-w-0 flex-1 basis-[9em] font-semibold">{name}</span>
          {statusName && <Status tone={leadTone(statusName)}>{statusName}</Status>}
        </span>
        {describe && <span className="type-13 line-clamp-2 text-soft">{describe}</span>}
        <span className="type-13 text-soft">{customername}</span>
        <span className="type-13 flex w-full flex-wrap justify-between gap-x-2 text-mute">
          <span>最后跟进 {momentWords(lastModificationTime) || '-'}</span>
          {chargeName && <span>归属 {chargeName}</span>}
        </span>
      </button>
      {children && <div className="flex flex-wrap justify-end gap-2 px-3 pb-3">{children}</div>}
    </div>
  );
};
