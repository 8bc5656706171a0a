/*
 * Draws a person as a checkbox with face, name, position if there is one, and tick. It keeps no
 * state: unless the caller changes `checked` after `onPress`, the row looks as before.
 */
import type { PickedPerson } from '@/api/people';
import { Face } from '../Face';
import { Tick } from '../Tick';

/** One person to choose, or to drop again. */
export const PersonRow = ({
  person,
  checked,
  onPress,
}: {
  person: PickedPerson;
  checked: boolean;
  onPress: () => void;
}) => (
  <button
    type="button"
    role="checkbox"
    aria-checked={checked}
    onClick={onPress}
    className="flex min-h-14 w-full items-center gap-3 px-4 py-2 text-left"
  >
    <Face name={person.realName} url={person.image} />
    <span className="type-15 min-w-0 flex-1">
      {person.realName}
      {person.position && <span className="type-13 ml-2 text-soft">{person.position}</span>}
    </span>
    <Tick checked={checked} />
  </button>
);
