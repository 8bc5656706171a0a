import { useLayoutEffect, useRef } from 'react';

/** A place that holds however tall the rows above turn out to be: a group of rows, and how much of it has passed. */
export interface Place {
  group: number;
  passed: number;
}

/** The boxes of `PagedList`. */
const groupsOn = (page: Element) =>
  [...page.querySelectorAll('[data-rows]')].map((group) => group.getBoundingClientRect());
/** So many pictures later the rows around a place have been drawn, and stand still. */
const SETTLED = 12;

/**
 * Each question has its own place on the page: another tab begins at its top, and going back leads to where one was.
 * `start` is where its rows begin once they are there.
 */
export function usePlace(question: object, hasRows: boolean, start?: Place) {
  const mark = useRef<HTMLDivElement>(null);
  const places = useRef(new WeakMap<object, number>()).current;
  const page = () => mark.current?.closest('main');
  useLayoutEffect(() => {
    const here = page();
    if (!here) return;
    here.scrollTop = places.get(question) ?? 0;
    const keep = () => void places.set(question, here.scrollTop);
    here.addEventListener('scroll', keep, { passive: true });
    return () => here.removeEventListener('scroll', keep);
  }, [question]);

  useLayoutEffect(() => {
    const here = page();
    if (!here || !hasRows || !start || places.has(question)) return;
    let left = SETTLED;
    let next = 0;
    const lead = () => {
      const group = groupsOn(here)[start.group];
      if (group) here.scrollTop += group.top - here.getBoundingClientRect().top + start.passed;
      if (left--) next = requestAnimationFrame(lead);
    };
    lead();
    return () => cancelAnimationFrame(next);
  }, [question, hasRows]);

  return {
    mark,
    now(): Place | undefined {
      const here = page();
      if (!here?.scrollTop) return undefined;
      const { top } = here.getBoundingClientRect();
      const groups = groupsOn(here);
      const group = groups.findIndex(({ bottom }) => bottom > top);
      return group < 0 ? undefined : { group, passed: top - groups[group]!.top };
    },
  };
}
