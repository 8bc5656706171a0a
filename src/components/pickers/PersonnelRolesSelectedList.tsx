import { useState } from 'react';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { Card } from '../Card';
import { EmptyView } from '../EmptyView';
import { Face } from '../Face';
import { NorBtn } from '../NorBtn';
import { Page } from '../Page';
import { ChoiceRow } from './ChoiceRow';

/** The people chosen so far; it answers those who stay. */
export default function PersonnelRolesSelectedList() {
  const { people } = useScreen<'PersonnelRolesSelectedList'>().params;
  const answer = useAnswer<'PersonnelRolesSelectedList'>();
  const [dropped, setDropped] = useState<string[]>([]);
  if (!people.length) return <EmptyView title="还没有选择人员" />;
  const staying = people.filter(({ id }) => !dropped.includes(id));
  return (
    <Page footer={<NorBtn text={`保留 ${staying.length} 人`} className="flex-1" onPress={() => answer(staying)} />}>
      <Card className="divide-y divide-line overflow-hidden">
        {people.map((person) => {
          const { id, realName, image, position } = person;
          const stays = staying.includes(person);
          return (
            <ChoiceRow
              key={id}
              many
              checked={stays}
              sign={<Face name={realName} url={image} />}
              note={position}
              onPress={() => setDropped(stays ? [...dropped, id] : dropped.filter((each) => each !== id))}
            >
              {realName}
            </ChoiceRow>
          );
        })}
      </Card>
    </Page>
  );
}
