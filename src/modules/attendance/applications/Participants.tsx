import type { PickedPerson } from '@/api/people';
import { People } from '@/components/People';
import { useAsk } from '@/navigation/answers';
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
  const askPeople = useAsk('DepartmentList', onChange);
  return (
    <People
      people={people}
      addLabel="添加加班人员"
      onAdd={() => askPeople({ chosen: people })}
      onRemove={isEdit ? undefined : remove}
      onPress={
        isEdit ? (item) => void push('EditEmployeeWorkOverTime', { item, onRemove: () => remove(item) }) : undefined
      }
    />
  );
};
