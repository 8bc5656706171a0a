import { type DependencyList, useEffect, useRef, useState } from 'react';
import { isSame } from './useQuestion';

const TYPING_PAUSE = 300;

/** What stands in the search line, and what is searched for: typing may search by itself after a short pause. */
export function useSearch(typing?: boolean, first = '') {
  const [typed, setTyped] = useState(first);
  const [wanted, setWanted] = useState(first);
  useEffect(() => {
    if (!typing || !typed) return;
    const pause = setTimeout(setWanted, TYPING_PAUSE, typed);
    return () => clearTimeout(pause);
  }, [typed]);
  const type = (text: string) => {
    setTyped(text);
    if (!text) setWanted('');
  };
  const about = useRef<DependencyList>(undefined);
  const submit = () => setWanted(typed);
  return {
    wanted: wanted.trim(),
    type,
    /** Pulling the page down searches for what stands in the line, too. */
    submit,
    /** For the `SearchBar`. */
    bar: { value: typed, onChangeText: type, onSubmitEditing: submit },
    /** Another tab, filter or department is searched for what stands in the line, sent or not. */
    goOn(next: DependencyList) {
      if (about.current && !isSame(about.current, next)) setWanted(typed);
      about.current = next;
    },
  };
}
