import { PGEventNames } from '@/events/pg';
import { useAsk } from '@/navigation/answers';
import type { RouteName } from '@/navigation/NavigationService';
import type { PickedPerson } from '@/utils/people';

interface PeoplePickerOptions {
  /** Where one screen asks twice, this tells the answers apart. */
  field?: string;
  /** The route of another directory's picker: it takes `{ many, chosen }` and answers a list of people. */
  from?: RouteName;
}

/**
 * Lets the user choose people, by department unless `from` names another picker.
 *
 *     const pickPeople = usePeoplePicker(setGuarantors);
 *     pickPeople({ many: true, chosen: guarantors });
 */
export function usePeoplePicker(
  onAnswer: (people: PickedPerson[]) => void,
  { field, from = 'PGDeptTree' }: PeoplePickerOptions = {},
) {
  const ask = useAsk(from as 'PGDeptTree', onAnswer, field);
  return ({ many = false, chosen = [] }: { many?: boolean; chosen?: PickedPerson[] }) => {
    if (from !== 'PGDeptTree') return ask({ many, chosen } as object);
    const type = many ? PGEventNames.TYPE_MUTIL_DISPATCH_MAN : PGEventNames.TYPE_SINGLE_DISPATCH_MAN;
    return ask({ type, ...(many ? { groupPropleList: chosen } : { selectedPersonItem: chosen[0] }) });
  };
}
