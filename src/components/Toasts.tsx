/*
 * Turns the list of open messages into two fixed layers, snackbars near the top and the rest in
 * the middle. Both let presses through; only a toast with `mask` lays a sheet over the page that
 * catches them.
 */
import { CircleCheck, CircleX, Info, LoaderCircle } from 'lucide-react';
import { useToasts } from '@/utils/toast';

/**
 * With null a message is drawn without an icon.
 */
const icons = { info: Info, success: CircleCheck, fail: CircleX, loading: LoaderCircle, show: null, snackbar: null };

/** Draws the open toasts and snackbars; placed once, at the root. */
export const Toasts = () => {
  // Of three equal failures at places 0, 1 and 2, `findIndex` answers 0 for each, so only the
  // first is drawn. Snackbars are not merged.
  const open = useToasts();
  const notes = open.filter((toast) => toast.kind === 'snackbar');
  // Several calls that fail together say so once.
  const toasts = open.filter(
    ({ kind, content }, index) =>
      kind !== 'snackbar' && index === open.findIndex((other) => other.kind === kind && other.content === content),
  );
  // The mask looks at all open toasts, also merged ones, and lies below the messages: 1100 against
  // 1200.
  return (
    <>
      {open.some((toast) => toast.mask) && <div className="fixed inset-0 z-[1100]" />}
      <div className="pointer-events-none fixed inset-x-0 top-16 z-[1200] flex flex-col items-center gap-2 px-4">
        {notes.map((note) => (
          <p key={note.key} role="status" className="type-15 max-w-md rounded-m bg-card p-4 text-ink shadow-card">
            {note.content}
          </p>
        ))}
      </div>
      <div
        data-toasts
        className="pointer-events-none fixed inset-0 z-[1200] flex flex-col items-center justify-center gap-2 px-8"
      >
        {toasts.map(({ key, kind, content }) => {
          const Icon = icons[kind];
          return (
            <p
              key={key}
              role={kind === 'fail' ? 'alert' : 'status'}
              className="type-15 flex max-w-full items-center gap-2 rounded-m bg-ink/90 px-4 py-3 text-white"
            >
              {Icon && <Icon className={`box-20 ${kind === 'loading' ? 'animate-spin' : ''}`} strokeWidth={1.9} />}
              <span className="min-w-0 break-words">{content}</span>
            </p>
          );
        })}
      </div>
    </>
  );
};
