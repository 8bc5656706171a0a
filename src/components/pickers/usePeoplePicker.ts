import { useRef } from 'react';
import type { PickedPerson } from '@/api/people';
import { useEvent } from '@/events/bus';
import { PGEventNames } from '@/events/pg';
import { push } from '@/navigation/NavigationService';
import { useOnFocus } from '@/navigation/useScreen';

/**
 * Lets the user choose people by department. The picker answers on the event bus; only the screen that opened it last
 * takes the answer.
 *
 *     const pickPeople = usePeoplePicker();
 *     pickPeople({ many: true, chosen: guarantors }, setGuarantors);
 */
export function usePeoplePicker() {
  const waiting = useRef<((people: PickedPerson[]) => void) | undefined>(undefined);
  const take = (people: PickedPerson[]) => {
    waiting.current?.(people);
    waiting.current = undefined;
  };
  useEvent(PGEventNames.ADD_DISPATCH_MAN_FINISH, (person) => take([person]));
  useEvent(PGEventNames.ADD_MUTIL_DISPATCH_MAN_FINISH, take);
  // Coming back without an answer means that nobody was chosen.
  useOnFocus(() => {
    waiting.current = undefined;
  });
  return (
    { many, chosen = [] }: { many?: boolean; chosen?: PickedPerson[] },
    onAnswer: (people: PickedPerson[]) => void,
  ) => {
    waiting.current = onAnswer;
    void push(
      'PGDeptTree',
      many
        ? { type: PGEventNames.TYPE_MUTIL_DISPATCH_MAN, groupPropleList: chosen }
        : { type: PGEventNames.TYPE_SINGLE_DISPATCH_MAN, selectedPersonItem: chosen[0] },
    );
  };
}
