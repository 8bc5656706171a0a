import { CloudOff, Inbox, type LucideIcon, MessageSquareWarning } from 'lucide-react';
import { type ReactNode, useEffect } from 'react';
import { ApiException } from '@/api/ApiException';
import { failureWords, sayOnPage } from '@/api/failures';
import type { Family } from '@/config/families';
import { translate } from '@/translations';
import { NorBtn } from './NorBtn';

interface NoticeProps {
  icon: LucideIcon;
  hue: Family;
  title: string;
  text?: string;
  children?: ReactNode;
}

/** A sign with a few words in the middle of the space. */
export const Notice = ({ icon: Icon, hue, title, text, children }: NoticeProps) => (
  <div className="flex flex-1 flex-col items-center justify-center gap-3 px-8 py-16 text-center">
    <span className={`tint tile grid box-64 place-items-center rounded-l hue-${hue}`}>
      <Icon className="size-1/2" />
    </span>
    <h2 className="type-17 font-semibold text-balance">{title}</h2>
    {text && <p className="type-13 text-balance text-soft">{text}</p>}
    {children}
  </div>
);

/** What a list shows when it has no rows: what is true, and what will happen. */
export const EmptyView = ({ title, text, children }: { title?: string; text?: string; children?: ReactNode }) => (
  <Notice icon={Inbox} hue="flow" title={title || translate('attendance.no_content_yet')} text={text}>
    {children}
  </Notice>
);

/** What to say of a failure that stands on the page, so that no toast says it too: the server's own words if it refused. */
export function useFailure(error?: unknown) {
  useEffect(() => void (error && sayOnPage(error)), [error]);
  const { isRefusal = false, remedy } = error instanceof ApiException ? error : {};
  return { words: error ? failureWords(error) : undefined, refused: isRefusal, remedy };
}

/** `error` is what `useLoad` and the like call `failed`; anything else is said with a `text`. */
type FailedProps = {
  onRetry?: () => unknown;
  /** Other ways on. */
  children?: ReactNode;
} & ({ error: unknown; text?: string } | { text: string; error?: undefined });

/** Stands in place of what could not be loaded: why, with another try. */
export const FailedView = ({ error, text, onRetry, children }: FailedProps) => {
  const { words, refused, remedy } = useFailure(error);
  return (
    <Notice icon={refused ? MessageSquareWarning : CloudOff} hue="food" title="没有加载出来">
      <p className="type-15 text-balance">{text ?? words}</p>
      {onRetry && <NorBtn text={remedy ?? '重新加载'} look={refused && !remedy ? 'plain' : 'main'} onPress={onRetry} />}
      {children}
    </Notice>
  );
};

interface RetryRowProps {
  error: unknown;
  text?: string;
  onRetry: () => unknown;
}

/** Stands where a part of a screen wasn't loaded; the rest of the screen stays. */
export const RetryRow = ({ error, text = '没有加载出来，点此重试', onRetry }: RetryRowProps) => {
  const { words, refused, remedy } = useFailure(error);
  return (
    <button type="button" onClick={() => void onRetry()} className="type-15 min-h-11 w-full py-2 text-center text-link">
      {refused && <span className="block text-balance text-ink">{words}</span>}
      {remedy ?? text}
    </button>
  );
};

/** Grey bones in the shape of the coming cards. */
export const Bones = ({ count = 6, className = '' }: { count?: number; className?: string }) => (
  <div role="status" aria-label={translate('platform.loading')} className={`flex flex-col gap-2 ${className}`}>
    {Array.from({ length: count }, (_, index) => (
      <div key={index} className="flex gap-3 rounded-l bg-card p-3 shadow-card">
        <span className="bone box-40 rounded-full" />
        <span className="flex flex-1 flex-col gap-2 py-1">
          <span className="bone h-4 w-2/5 rounded-s" />
          <span className="bone h-3 w-4/5 rounded-s" />
          <span className="bone h-3 w-3/5 rounded-s" />
        </span>
      </div>
    ))}
  </div>
);
