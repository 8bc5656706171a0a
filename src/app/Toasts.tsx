import { Check, Info, LoaderCircle, type LucideIcon, X } from 'lucide-react';
import { useLayoutEffect, useRef } from 'react';
import { createPortal } from 'react-dom';
import { type ToastKind, useToasts } from '@/utils/toast';

const signs: Partial<Record<ToastKind, [icon: LucideIcon, look: string]>> = {
  success: [Check, 'rounded-full bg-good p-1'],
  fail: [X, 'rounded-full bg-alert p-1'],
  info: [Info, ''],
  loading: [LoaderCircle, 'animate-spin'],
};

/** The bar may grow while a toast is open: by the reason that a form writes over its key, by an approver's opinion. */
function stayAboveBar(toasts: HTMLElement) {
  const bars = [...document.querySelectorAll<HTMLElement>('[data-bar]')];
  const place = () => {
    const height = Math.max(
      0,
      ...bars.map((bar) => (getComputedStyle(bar).visibility === 'visible' ? bar.offsetHeight : 0)),
    );
    toasts.style.setProperty('--bar', `${height}px`);
  };
  place();
  const observer = globalThis.ResizeObserver && new ResizeObserver(place);
  for (const bar of bars) observer?.observe(bar);
  return () => observer?.disconnect();
}

/**
 * Draws the open toasts and snackbars; placed once, at the root. A toast stands low, where the thumb was, above the
 * bar with the keys; over a sheet it stands at the top, so that it never covers what it speaks of.
 */
export const Toasts = () => {
  const open = useToasts();
  const box = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => (open.length && box.current ? stayAboveBar(box.current) : undefined), [open]);
  const notes = open.filter((toast) => toast.kind === 'snackbar');
  // Several calls that fail together say so once.
  const toasts = open.filter(
    ({ kind, content }, index) =>
      kind !== 'snackbar' && index === open.findIndex((other) => other.kind === kind && other.content === content),
  );
  return createPortal(
    <div ref={box} data-toasts className="pointer-events-none fixed inset-0 z-[1200]">
      {open.some((toast) => toast.mask) && <div className="pointer-events-auto absolute inset-0" />}
      <div className="absolute inset-x-0 top-[calc(64px+env(safe-area-inset-top))] flex flex-col items-center gap-2 sides-4">
        {notes.map((note) => (
          <p key={note.key} role="status" className="type-15 max-w-md rounded-m bg-card p-4 text-ink shadow-card">
            {note.content}
          </p>
        ))}
      </div>
      <div className="toasts absolute inset-x-0 flex flex-col items-center gap-2 sides-6">
        {toasts.map(({ kind, content }) => {
          const [Icon, look] = signs[kind] ?? [];
          return (
            <p
              // The next one that says the same takes its place.
              key={`${kind} ${content}`}
              role={kind === 'fail' ? 'alert' : 'status'}
              className="type-15 flex min-h-12 max-w-full items-center gap-2 rounded-[24px] bg-ink px-4 py-2 font-semibold text-white shadow-[0_10px_24px_-8px_rgb(20_33_46/.5)]"
            >
              {Icon && <Icon className={`box-24 -ml-1 ${look}`} strokeWidth={look?.includes('bg-') ? 3 : 1.9} />}
              <span className="min-w-0 wrap-anywhere">{content}</span>
            </p>
          );
        })}
      </div>
    </div>,
    document.body,
  );
};
