import { CircleAlert } from 'lucide-react';
import { type ReactNode, useEffect, useRef } from 'react';
import type { Fault } from './faults';

interface MarkedProps {
  /** What is wrong here; a new one scrolls into sight. */
  fault?: Fault;
  children: ReactNode;
  /** The field is a box of its own: the box itself turns red. */
  boxed?: boolean;
}

/** Stands around each field: the one that keeps a form from being sent gets a pale red ground, and why beneath it. */
export const Marked = ({ fault, children, boxed }: MarkedProps) => {
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (fault) place.current?.scrollIntoView?.({ block: 'center', behavior: 'smooth' });
  }, [fault]);
  const mark = boxed ? '[--color-page:transparent]' : '-mx-2 my-1 px-2 [--color-page:white]';
  return (
    <div ref={place} className={fault ? `rounded-m border-transparent! bg-[#fdecec] ${mark}` : undefined}>
      {children}
      {fault && (
        <p role="alert" className={`type-15 flex gap-1.5 pb-2.5 font-semibold text-[#c41f24] ${boxed ? 'px-3' : ''}`}>
          <span className="flex h-[1lh] items-center">
            <CircleAlert className="box-16" strokeWidth={2.2} />
          </span>
          {fault.text}
        </p>
      )}
    </div>
  );
};
