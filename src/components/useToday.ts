import { useState, useSyncExternalStore } from 'react';
import { AppEventNames } from '@/events/app';
import { on } from '@/events/bus';
import { companyToday } from '@/utils/companyTime';

function follow(look: () => void) {
  const stops = [AppEventNames.NEW_DAY, AppEventNames.CATCH_UP].map((name) => on(name, look));
  return () => {
    for (const stop of stops) stop();
  };
}

/** The company's day, "2027-03-09", also after midnight on a page that stays open. What loads has it in its `deps`. */
export const useToday = () => useSyncExternalStore(follow, companyToday);

/**
 * A day or month that is the present one, and goes on with it, until somebody chooses another; `first` is chosen already:
 *
 *     const [day, setDay] = useUntilChosen(useToday());
 */
export function useUntilChosen(present: string, first?: string) {
  const [chosen, choose] = useState(first);
  return [chosen ?? present, (next: string) => choose(next === present ? undefined : next)] as const;
}
