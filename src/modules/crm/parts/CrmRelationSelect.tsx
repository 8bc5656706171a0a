import { PickScreen } from '@/components/pickers/PickScreen';
import { useOnePress } from '@/components/useOnePress';
import { useAnswer } from '@/navigation/answers';
import { CrmApi } from '../api';
import type { RelationRow } from '../records';
import { relationOf } from './relation';

const keyOf = ({ type, typeId }: RelationRow) => `${type}/${typeId}`;

/** Chooses the customer, the lead or the opportunity that a plan or a visit is about. */
export default function CrmRelationSelect() {
  const answer = useAnswer<'CrmRelationSelect'>();
  const { press } = useOnePress(async (row: RelationRow) => {
    const relation = await relationOf(row);
    if (relation) answer(relation);
  });
  return (
    <PickScreen<RelationRow>
      load={async ({ search }) => {
        const rows = await CrmApi.getCustomerInfoPageOutput({ filter: search || undefined });
        // The search may find a lead twice, and what has no record behind it.
        return [...new Map(rows.filter(({ typeId }) => typeId).map((row) => [keyOf(row), row])).values()];
      }}
      rowKey={keyOf}
      text={({ name }) => name}
      note={({ typeName }) => typeName}
      search={{ placeholder: '客户、线索或商机', typing: true }}
      onPick={(row) => void press(row)}
    />
  );
}
