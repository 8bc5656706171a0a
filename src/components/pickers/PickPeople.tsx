/*
 * Fits `PickScreen` to people, with the id as key and name, face and `whoExactly` as words. For
 * several people it replaces the built-in sheet of the chosen by the screen
 * `PersonnelRolesSelectedList`.
 */
import { useRef } from 'react';
import { useAsk } from '@/navigation/answers';
import { type PickedPerson, whoExactly } from '@/utils/people';
import { Face } from '../Face';
import type { ListScreenProps } from '../list/ListScreen';
import { PickScreen } from './PickScreen';

type PickPeopleProps = Required<Pick<ListScreenProps<PickedPerson>, 'load'>> &
  Pick<ListScreenProps<PickedPerson>, 'end'> & { placeholder?: string } & (
    | { many?: false; chosen?: PickedPerson; onPick: (person: PickedPerson) => void }
    | { many: true; chosen?: PickedPerson[]; max?: number; onPick: (people: PickedPerson[]) => void }
  );

/** Choosing people from any directory: `load` says from which. */
export const PickPeople = ({ placeholder = '搜索', ...props }: PickPeopleProps) => {
  // `PickScreen` puts its replacing function here at each render, so the answer of the other
  // screen always meets the current one.
  const change = useRef<(people: PickedPerson[]) => void>(undefined);
  const askWhoStays = useAsk('PersonnelRolesSelectedList', (people) => change.current?.(people));
  const words = {
    rowKey: ({ id }: PickedPerson) => id,
    search: { placeholder },
    text: ({ realName }: PickedPerson) => realName,
    note: whoExactly,
    sign: ({ realName, image }: PickedPerson) => <Face name={realName} url={image} />,
  };
  // The hooks stand above this return because React needs the same hooks at each render, though a
  // single choice never uses them.
  if (!props.many) return <PickScreen<PickedPerson> {...words} {...props} />;
  return (
    <PickScreen<PickedPerson>
      {...words}
      {...props}
      change={change}
      review={(people: PickedPerson[]) => askWhoStays({ people })}
    />
  );
};
