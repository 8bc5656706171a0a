import { type ReactNode, useEffect, useRef } from 'react';
import { Reason } from '../Reason';
import type { Fault } from './faults';

interface MarkedProps {
  /** What is wrong here; a new one scrolls into sight. */
  fault?: Fault;
  /** What is wrong with the text as it is being typed. */
  typed?: string;
  children: ReactNode;
  /** The field is a box of its own: the box itself turns red. */
  boxed?: boolean;
}

/** Stands around each field: the one that keeps a form from being sent gets a pale red ground, and why beneath it. */
export const Marked = ({ fault, typed, children, boxed }: MarkedProps) => {
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (fault) place.current?.scrollIntoView?.({ block: 'center', behavior: 'smooth' });
  }, [fault]);
  const words = fault?.text ?? typed;
  const mark = boxed ? '[--color-page:transparent]' : '-mx-2 my-1 px-2 [--color-page:white]';
  return (
    <div ref={place} className={words ? `rounded-m border-transparent! bg-alert-pale ${mark}` : undefined}>
      {children}
      {words && <Reason className={`pb-2.5 ${boxed ? 'px-3' : ''}`}>{words}</Reason>}
    </div>
  );
};
