import type { PickedPerson } from '@/api/people';
import { People } from '@/components/People';
import { useEvent } from '@/events/bus';
import { KQEvents } from '@/events/kq';
import { push } from '@/navigation/NavigationService';

interface ParticipantsProps {
  people: PickedPerson[];
  onChange: (people: PickedPerson[]) => void;
  /** An application that was filed before: its participants open, others are only dropped. */
  isEdit: boolean;
}

/** Those who do the overtime together. */
export const Participants = ({ people, onChange, isEdit }: ParticipantsProps) => {
  const remove = (gone: PickedPerson) => onChange(people.filter(({ id }) => id !== gone.id));
  useEvent(KQEvents.DEPARTMENT_SELECTED, (chosen) =>
    onChange(chosen.map(({ Guid, ...person }) => ({ ...person, id: Guid }))),
  );
  return (
    <People
      people={people}
      addLabel="添加加班人员"
      onAdd={() => void push('DepartmentList', { backLevelNum: 1, chosen: people })}
      onRemove={isEdit ? undefined : remove}
      onPress={
        isEdit ? (item) => void push('EditEmployeeWorkOverTime', { item, onRemove: () => remove(item) }) : undefined
      }
    />
  );
};
