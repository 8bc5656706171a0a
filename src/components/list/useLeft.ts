import { createContext, useContext, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useRoute } from '@/navigation/screens';
import type { LeftFilter } from './filter';
import type { Place } from './useScrollPosition';

/** How a list stood when its page was left: what it showed, how many pages of it, and the place on the page. */
export interface Left {
  tab?: string;
  search?: string;
  filter?: LeftFilter;
  /** What exactly the pages and the place belong to. */
  question?: string;
  pages?: number;
  place?: Place;
}

/** Around pages of one screen of which one is shown at a time: their lists stand as they were left when they come back. */
export const LeftLists = createContext<Map<string, Left> | undefined>(undefined);

/** What two lists differ in, as a text; nothing where that can't be written down. */
export function asText(value: unknown) {
  try {
    return JSON.stringify(value);
  } catch {
    return undefined;
  }
}

/**
 * A phone throws away pages that nobody looks at. A list that opens again with its screen then stands as it was left:
 * `keep` says how that is, whenever the page is hidden. What was left goes when the screen closes. `about` tells the
 * lists of one screen apart.
 */
export function useLeft(about: unknown) {
  const { key } = useRoute();
  const [place] = useState(() => `list/${key}/${asText(about)}`);
  const beside = useContext(LeftLists);
  const [left] = useState((): Left => {
    const known = beside?.get(place);
    if (known) return known;
    try {
      return JSON.parse(sessionStorage.getItem(place) ?? '{}');
    } catch {
      return {};
    }
  });
  const state = useRef<() => Left>(undefined);
  // As long as the page is still there, its place can be read.
  useLayoutEffect(() => () => void (state.current && beside?.set(place, state.current())), []);
  useEffect(() => {
    const write = () => {
      if (document.visibilityState !== 'hidden') return;
      try {
        sessionStorage.setItem(place, JSON.stringify(state.current?.()));
      } catch {}
    };
    document.addEventListener('visibilitychange', write);
    return () => {
      document.removeEventListener('visibilitychange', write);
      try {
        sessionStorage.removeItem(place);
      } catch {}
    };
  }, []);
  return {
    left,
    keep: (now: () => Left) => {
      state.current = now;
    },
  };
}
