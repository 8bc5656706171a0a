import { People } from '@/components/People';
import { useAsk } from '@/navigation/answers';
import type { PickedPerson } from '@/utils/people';

interface ParticipantsProps {
  people: PickedPerson[];
  onChange: (people: PickedPerson[]) => void;
  /** An application that was filed before: its participants open, others are only dropped. */
  isEdit: boolean;
}

/** Those who do the overtime together. */
export const Participants = ({ people, onChange, isEdit }: ParticipantsProps) => {
  const remove = (gone: string) => onChange(people.filter(({ id }) => id !== gone));
  const askPeople = useAsk('DepartmentList', onChange);
  const open = useAsk('EditEmployeeWorkOverTime', remove);
  return (
    <People
      people={people}
      addLabel="添加加班人员"
      onAdd={() => askPeople({ chosen: people })}
      onRemove={isEdit ? undefined : ({ id }) => remove(id)}
      onPress={isEdit ? (item) => open({ item }) : undefined}
    />
  );
};
