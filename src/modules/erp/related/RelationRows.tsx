/*
 * Renders a row for each relation that isn't a trip, then a single row summing up the trips, such
 * as "2 段 · 131 公里", which opens them all together. Whether a row can be pressed depends on its
 * type having an entry in `open`.
 */
import { FormRow } from '@/components/FormRow';
import { useOnePress } from '@/components/useOnePress';
import { openPlanOf } from '@/modules/crm/public';
import { push } from '@/navigation/NavigationService';
import type { Relation } from '../records';
import { lengthWords } from './trips';

/**
 * The index is `Relation.type`, so the order is fixed; 4 and 5 read the same.
 */
const names = ['跟进计划', '派单任务', '项目', '行程', '外勤记录', '外勤记录'];

/** Opens the page of a related record; a project has none here. */
const open: Record<number, (relation: Relation) => unknown> = {
  0: ({ relationId }) => openPlanOf(relationId),
  // The whole relation is passed on, though that page reads only its `relationId`.
  1: (preData) => void push('ErpServiceDispatchOrderDetail', { preData }),
  // Field work is shown from the relation itself, so all its fields must go along.
  4: (preData) => void push('ErpAllOutInfoAssociatedDetail', { preData }),
  5: (preData) => void push('ErpAllOutInfoAssociatedDetail', { preData }),
};

/** What something belongs to, row by row; all trips share one. */
export const RelationRows = ({ relations }: { relations: Relation[] }) => {
  const { press } = useOnePress((relation: Relation) => open[relation.type]?.(relation));
  const trips = relations.filter(({ type }) => type === 3);
  return (
    <>
      {relations.map(
        (relation) =>
          relation.type !== 3 && (
            <FormRow
              key={`${relation.type}/${relation.relationId}`}
              label={names[relation.type]}
              onPress={open[relation.type] && (() => press(relation))}
            >
              {relation.name || relation.relationName}
            </FormRow>
          ),
      )}
      {trips.length > 0 && (
        <FormRow label={names[3]} onPress={() => push('ErpSignlnfoDetail', { preData: trips })}>
          {lengthWords(trips)}
        </FormRow>
      )}
    </>
  );
};
