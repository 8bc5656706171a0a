import { type DependencyList, useCallback, useReducer, useRef } from 'react';
import { isSameContent } from '@/utils/content';

/** As many earlier questions keep what was known of them: another tab, and back. */
const KEPT = 8;
/** An object or a list counts by what it says: each answer brings new ones. */
const says = (one: unknown, other: unknown) =>
  Object.is(one, other) || (typeof one === 'object' && typeof other === 'object' && isSameContent(one, other));
export const isSame = (one: DependencyList, other: DependencyList) =>
  one.length === other.length && one.every((value, index) => says(value, other[index]));

export interface Question<Known> {
  deps: DependencyList;
  known: Known;
}

/**
 * What is known about a question, which is the same one as long as its `deps` are. A new question starts from
 * `nothing`, never from the answer to another one; going back to an earlier one finds its own answer again.
 */
export function useQuestion<Known>(deps: DependencyList, nothing: Known) {
  const asked = useRef<Question<Known>[]>([]);
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  let question = asked.current.find((earlier) => isSame(earlier.deps, deps));
  if (question) question.deps = deps;
  else {
    question = { deps, known: nothing };
    asked.current = [question, ...asked.current].slice(0, KEPT);
  }
  const learn = useCallback((about: Question<Known>, news: Partial<Known>) => {
    about.known = { ...about.known, ...news };
    redraw();
  }, []);
  return [question, learn] as const;
}
