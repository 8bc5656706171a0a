import { useRoute } from '@react-navigation/core';
import { useEffect, useRef, useState } from 'react';
import type { LeftFilter } from './filter';
import type { Place } from './usePlace';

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
  const [left] = useState((): Left => {
    try {
      return JSON.parse(sessionStorage.getItem(place) ?? '{}');
    } catch {
      return {};
    }
  });
  const state = useRef<() => Left>(undefined);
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
