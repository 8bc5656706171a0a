import { type Dispatch, type SetStateAction, useContext, useEffect, useRef, useState } from 'react';
import { ScreenContext } from '@/navigation/screens';
import { isSameContent } from '@/utils/content';
import { keepForm } from './keptForm';

/**
 * Like `useState`, for what somebody types or chooses where no form holds it: it comes back with its screen when the phone
 * has dropped the page, and after an expired session. `name` tells the values of one screen apart. What is drawn over all
 * screens has no place to come back to, and keeps nothing. With `answers` it belongs to the screen that asked for it: the next
 * sign-in finds none of it. The third answer runs what sends it: whoever leaves meanwhile doesn't give it up.
 */
export function usePersistedState<Value>(
  name: string,
  start: Value | (() => Value),
  { answers = false } = {},
): [Value, Dispatch<SetStateAction<Value>>, whileSending: (work: () => Promise<void>) => Promise<void>] {
  const route = useContext(ScreenContext);
  const [keeper] = useState(
    () => route && keepForm<{ value: Value }>({ ...route, key: `${route.key}/${name}`, name: `${route.name}/${name}` }),
  );
  const [value, setValue] = useState(start);
  const latest = useRef(value);
  const isChanged = useRef(false);
  const change = (next: SetStateAction<Value>) => {
    isChanged.current = true;
    latest.current = next instanceof Function ? next(latest.current) : next;
    setValue(() => latest.current);
    if (!(start instanceof Function) && isSameContent(latest.current, start)) void keeper?.save();
    else void keeper?.save({ draft: { value: latest.current } });
  };
  useEffect(() => {
    // Whoever is quicker than the phone isn't overruled.
    void keeper
      ?.find(() => !isChanged.current)
      .then((found) => found && setValue(() => (latest.current = found.draft.value)));
    return () => void keeper?.leave(answers);
  }, []);
  return [value, change, keeper?.whileSending ?? ((work) => work())];
}
