import { PickScreen } from '@/components/pickers/PickScreen';
import { useOnePress } from '@/components/useOnePress';
import { useAnswer } from '@/navigation/answers';
import { CrmApi } from '../api';
import type { RelationRow } from '../records';
import { relationOf } from './relation';

/** Chooses the customer, the lead or the opportunity that a plan or a visit is about. */
export default function CrmRelationSelect() {
  const answer = useAnswer<'CrmRelationSelect'>();
  const { press } = useOnePress(async (row: RelationRow) => {
    const relation = await relationOf(row);
    if (relation) answer(relation);
  });
  return (
    <PickScreen<RelationRow>
      load={async ({ search: filter }) => (await CrmApi.getCustomerInfoPageOutput({ filter })).rows}
      rowKey={({ type, typeId }) => `${type}/${typeId}`}
      text={({ name }) => name}
      note={({ typeName }) => typeName}
      search={{ placeholder: '客户、线索或商机' }}
      onPick={(row) => void press(row)}
    />
  );
}
