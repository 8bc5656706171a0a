import { useLayoutEffect, useRef } from 'react';

/** Each question has its own place on the page: another tab begins at its top, and going back leads to where one was. */
export function usePlace(question: object) {
  const mark = useRef<HTMLDivElement>(null);
  const places = useRef(new WeakMap<object, number>()).current;
  useLayoutEffect(() => {
    const page = mark.current?.closest('main');
    if (!page) return;
    page.scrollTop = places.get(question) ?? 0;
    const keep = () => void places.set(question, page.scrollTop);
    page.addEventListener('scroll', keep, { passive: true });
    return () => page.removeEventListener('scroll', keep);
  }, [question]);
  return mark;
}
