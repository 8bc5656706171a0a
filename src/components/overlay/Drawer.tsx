import { type ReactNode, useEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { useInFront } from '@/navigation/presses';

interface DrawerProps {
  visible: boolean;
  /** The id of its title, or the title itself. */
  labelledBy?: string;
  label?: string;
  /** Runs on a tap beside it and on the Escape key. */
  onClose: () => void;
  /** It has to be acknowledged: a tap beside it does nothing. */
  stays?: boolean;
  children: ReactNode;
  className?: string;
}

const LEAVING = 200;

/** Puts the page below out of reach, for the keyboard and for screen readers. Only messages are still heard. */
function closeOff(panel: Element | null) {
  const below = [...document.body.children].filter(
    (each) => !each.contains(panel) && !each.matches('[aria-hidden], [data-toasts], script'),
  );
  const set = (closed: boolean) => {
    for (const each of below) {
      each.toggleAttribute('inert', closed);
      if (closed) each.setAttribute('aria-hidden', 'true');
      else each.removeAttribute('aria-hidden');
    }
  };
  set(true);
  return () => set(false);
}

/** True until what was visible has slid away. */
function useExitAnimation(visible: boolean) {
  const [drawn, setDrawn] = useState(visible);
  if (visible && !drawn) setDrawn(true);
  useEffect(() => {
    if (visible) return;
    const gone = setTimeout(setDrawn, LEAVING, false);
    return () => clearTimeout(gone);
  }, [visible]);
  return drawn;
}

/** The white panel that comes from below, over the darkened page: the ground of every question and every sheet. */
export const Drawer = ({ visible, labelledBy, label, onClose, stays, children, className = '' }: DrawerProps) => {
  const drawn = useExitAnimation(visible);
  const panel = useRef<HTMLElement>(null);
  const holdsText = useRef(false);
  useInFront(visible);
  useEffect(() => {
    if (!visible) return;
    holdsText.current = false;
    const before = document.activeElement;
    const giveBack = closeOff(panel.current);
    if (!panel.current?.contains(document.activeElement)) panel.current?.focus({ preventScroll: true });
    return () => {
      giveBack();
      // A field would open the keyboard again.
      if (before instanceof HTMLButtonElement) before.focus({ preventScroll: true });
    };
  }, [visible]);
  if (!drawn) return null;
  return createPortal(
    <div
      data-drawer={visible ? 'open' : 'leaving'}
      aria-hidden={!visible || undefined}
      onClick={(event) => event.stopPropagation()}
      className="fixed inset-0 z-[1000] flex flex-col justify-end pt-[calc(24px+env(safe-area-inset-top))] pb-[var(--keyboard,0px)]"
    >
      <button
        type="button"
        aria-hidden
        tabIndex={-1}
        // It only puts the keyboard away where something was written: nobody means to lose that.
        onClick={() => stays || holdsText.current || onClose()}
        className="drawer-shade absolute inset-0 bg-ink/50"
      />
      <section
        ref={panel}
        role="dialog"
        aria-modal="true"
        aria-label={label}
        aria-labelledby={labelledBy}
        tabIndex={-1}
        onInput={({ target }) => {
          holdsText.current ||= !(target instanceof HTMLInputElement && target.type === 'search');
        }}
        onKeyDown={(event) => event.key === 'Escape' && onClose()}
        className={`drawer relative mx-auto flex min-h-0 w-full max-w-xl flex-col rounded-t-l bg-card outline-none ${className}`}
      >
        {children}
      </section>
    </div>,
    document.body,
  );
};
