import { useReducer } from 'react';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { Card } from '../Card';
import { EmptyView } from '../EmptyView';
import { Page } from '../Page';
import { PersonRow } from './PersonRow';

/** The people chosen so far; dropping one here drops them in the picker that opened it. */
export default function PersonnelRolesSelectedList() {
  const { params } = useScreen<'PersonnelRolesSelectedList'>();
  const { selectMap = new Map(), returnData } = params;
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useOnFocus(() => () => returnData?.([...selectMap.values()]));
  if (!selectMap.size) return <EmptyView title="还没有选择人员" />;
  return (
    <Page>
      <Card className="divide-y divide-line">
        {[...selectMap.values()].map((person) => (
          <PersonRow
            key={person.id}
            person={person}
            checked
            onPress={() => {
              selectMap.delete(person.id);
              redraw();
            }}
          />
        ))}
      </Card>
    </Page>
  );
}
