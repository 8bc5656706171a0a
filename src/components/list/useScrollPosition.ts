import { useLayoutEffect, useRef } from 'react';

/** A place that holds however tall the rows above turn out to be: where a group of rows begins, and how much has passed. */
export interface Place {
  row: number;
  passed: number;
}

/** The boxes of `PagedList`, one after the other; those far away hold more rows. */
const groupsOn = (page: Element) =>
  [...page.querySelectorAll<HTMLElement>('[data-rows]')].map((group) => {
    const { top, bottom } = group.getBoundingClientRect();
    return { row: Number(group.dataset.rows), top, bottom };
  });
/** So many pictures later the rows around a place have been drawn, and stand still. */
const SETTLED = 12;

/**
 * Each question has its own place on the page: another tab begins at its top, and going back leads to where one was.
 * `start` is where its rows begin once they are there.
 */
export function useScrollPosition(question: object, hasRows: boolean, start?: Place) {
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
      const group = groupsOn(here).findLast(({ row }) => row <= start.row);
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
      const group = groupsOn(here).find(({ bottom }) => bottom > top);
      return group && { row: group.row, passed: top - group.top };
    },
  };
}
