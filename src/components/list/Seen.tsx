import { type ReactNode, useEffect, useRef } from 'react';

interface SeenProps {
  /** The record that it shows. */
  about: object;
  onSee: () => void;
  children: ReactNode;
}

/** Tells when its content comes into sight, and again when that is about another record. */
export function Seen({ about, onSee, children }: SeenProps) {
  const box = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!globalThis.IntersectionObserver) return onSee();
    const watcher = new IntersectionObserver((entries) => entries.at(-1)?.isIntersecting && onSee());
    watcher.observe(box.current!);
    return () => watcher.disconnect();
  }, [about]);
  return <div ref={box}>{children}</div>;
}
