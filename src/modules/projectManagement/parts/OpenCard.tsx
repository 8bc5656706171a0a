import type { ReactNode } from 'react';
import { Card } from '@/components/Card';
import { Status, type Tone } from '@/components/Status';

interface OpenCardProps {
  title?: string;
  /** Stands behind the title. */
  mark?: ReactNode;
  status?: readonly [Tone, string] | null;
  onPress?: () => unknown;
  children: ReactNode;
}

/** A record with figures and keys of its own. A press anywhere else on it opens it; its keys stand in a `KeyPlace`. */
export const OpenCard = ({ title = '--', mark, status, onPress, children }: OpenCardProps) => (
  <Card className="relative px-4 py-3">
    <div className="flex flex-wrap items-start gap-x-2">
      <h2 className="type-17 min-w-0 flex-1 basis-[8em] font-semibold wrap-anywhere">
        {onPress ? (
          <button
            type="button"
            onClick={() => void onPress()}
            className="text-left after:absolute after:inset-0 after:rounded-l active:after:bg-ink/5"
          >
            {title}
            {mark}
          </button>
        ) : (
          title
        )}
      </h2>
      {status && <Status tone={status[0]}>{status[1]}</Status>}
    </div>
    {children}
  </Card>
);

/** Lies over the card's own press. */
export const KeyPlace = ({ children }: { children: ReactNode }) => (
  <span className="relative ml-auto flex flex-wrap justify-end gap-2 empty:hidden">{children}</span>
);
