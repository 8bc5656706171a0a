import { useReducer, useState } from 'react';
import type { Page as RowPage } from '@/api/client';
import type { PickedPerson } from '@/api/people';
import { push } from '@/navigation/NavigationService';
import { Card } from '../Card';
import { FormRow } from '../FormRow';
import { ListScreen } from '../list/ListScreen';
import { NorBtn } from '../NorBtn';
import { PersonRow } from './PersonRow';

interface PickPeopleProps {
  load: (filter: string, page: number, size: number) => Promise<RowPage<PickedPerson>>;
  placeholder?: string;
  chosen?: PickedPerson[];
  saveText: string;
  /** Gets the chosen people in the order of choosing. */
  onSave: (people: PickedPerson[]) => void;
}

/** Choosing several people from a searchable list; the row over it opens those chosen so far. */
export const PickPeople = ({ load, placeholder, chosen = [], saveText, onSave }: PickPeopleProps) => {
  const [selection] = useState(() => new Map(chosen.map((person) => [person.id, person])));
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const toggle = (person: PickedPerson) => {
    if (!selection.delete(person.id)) selection.set(person.id, person);
    redraw();
  };
  return (
    <ListScreen<PickedPerson>
      load={({ search }, page, size) => load(search, page, size)}
      rowKey={(person) => person.id}
      search={{ placeholder }}
      joined
      top={
        <Card className="px-4">
          <FormRow
            label="已选择的人员"
            onPress={() => void push('PersonnelRolesSelectedList', { selectMap: selection, returnData: redraw })}
          >
            {selection.size}
          </FormRow>
        </Card>
      }
      row={(person) => <PersonRow person={person} checked={selection.has(person.id)} onPress={() => toggle(person)} />}
      footer={<NorBtn text={saveText} className="flex-1" onPress={() => onSave([...selection.values()])} />}
    />
  );
};
