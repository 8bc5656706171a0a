/*
 * Draws people as chips, each with a face, a name and a short note, which is worded more exactly
 * where a name is shared. It keeps no list of its own: adding, removing and pressing go to the
 * callbacks, and the chips change once the parent passes other `people`. What has no callback
 * can't be pressed.
 */
import { ChevronRight, Plus, X } from 'lucide-react';
import { type PickedPerson, sharedNames, whoExactly } from '@/utils/people';
import { told } from '@/utils/told';
import { Face } from './Face';
import { useShiftGuard } from './useShiftGuard';

interface PeopleProps {
  /**
   * The `id` is the React key of a chip, so nobody may stand in here twice.
   */
  people: PickedPerson[];
  onAdd?: () => void;
  onRemove?: (person: PickedPerson) => void;
  /** Makes each person a button. */
  onPress?: (person: PickedPerson) => void;
  /** They follow one another, as approvers do. */
  ordered?: boolean;
  /**
   * Only spoken, since the button shows just a plus.
   */
  addLabel?: string;
}

/** Chosen people as chips, with the way to add and to drop some. */
export function People({ people, onAdd, onRemove, onPress, ordered, addLabel = '添加人员' }: PeopleProps) {
  const box = useShiftGuard(people, ({ id }) => id);
  const shared = sharedNames(people.map(({ realName }) => realName));
  // Where the name isn't shared, a position of "" leaves the chip without a note: `??` goes on to
  // the department only from null or undefined, and the empty span is hidden.
  const noteOf = (person: PickedPerson) =>
    shared.has(person.realName) ? whoExactly(person) : (person.position ?? person.departmentName);
  // The cross stands beside this element and not within it, as HTML allows no button inside a
  // button.
  const Who = onPress ? 'button' : 'span';
  return (
    <div ref={box} className="flex flex-wrap items-center gap-2">
      {people.map((person, place) => (
        <span key={person.id} className="flex max-w-full items-center gap-2">
          {ordered && place > 0 && <ChevronRight aria-hidden className="box-16 text-mute" />}
          <span className="type-15 flex min-h-10 min-w-0 items-center gap-2 rounded-full bg-page py-1 pr-3 pl-1">
            <Who
              {...(onPress && { type: 'button' as const, onClick: () => onPress(person) })}
              className="flex min-w-0 items-center gap-2 text-left"
            >
              <Face name={person.realName} url={person.image} size={32} />
              <span className="min-w-0 wrap-anywhere">{person.realName}</span>
              <span className="type-13 text-soft empty:hidden">{noteOf(person)}</span>
            </Who>
            {onRemove && (
              <button
                type="button"
                aria-label={told`移除${person.realName}`}
                onClick={() => onRemove(person)}
                className="-m-2 p-2"
              >
                <X className="box-16 text-mute" />
              </button>
            )}
          </span>
        </span>
      ))}
      {onAdd && (
        <button
          type="button"
          aria-label={addLabel}
          onClick={onAdd}
          className="box-40 grid place-items-center rounded-full border border-dashed border-mute text-link"
        >
          <Plus className="box-20" />
        </button>
      )}
    </div>
  );
}
