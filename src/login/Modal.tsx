import type { ReactNode } from 'react';
import { useInFront } from '@/navigation/presses';

interface ModalProps {
  /** What a screen reader calls it. */
  label: string;
  children: ReactNode;
  /** Runs on a tap below the card; without it only the card's own buttons close it. */
  onDismiss?: () => void;
}

/** A white card in the middle of the darkened window, for what has to be answered before anything else. */
export const Modal = ({ label, children, onDismiss }: ModalProps) => {
  useInFront(true);
  return (
    <div
      role="dialog"
      aria-modal="true"
      aria-label={label}
      className="fixed inset-0 z-[1000] flex overflow-y-auto bg-ink/45 p-6"
    >
      {onDismiss && (
        <button type="button" aria-label="关闭" onClick={onDismiss} className="fixed inset-x-0 bottom-0 h-1/5" />
      )}
      <div className="relative m-auto flex w-full max-w-sm flex-col gap-3 rounded-l bg-card p-5">{children}</div>
    </div>
  );
};
