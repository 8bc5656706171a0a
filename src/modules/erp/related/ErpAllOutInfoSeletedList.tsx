/*
 * Loads the month's field work, turns it into relations and lets one or several be picked. Both
 * ways answer with a list, so the asking screen handles one shape only.
 */
import { EmptyView } from '@/components/EmptyView';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import type { Relation } from '../records';
import type { FieldWork } from './api';
import { fieldWorkOfMonth, fieldWorkRelation } from './fieldWork';

/**
 * Loaded rows carry the attendance fields as well; a relation handed over in `preData` may lack
 * them, hence `Partial` and the fallbacks to `name` and `relationName`.
 */
type Row = Relation & Partial<FieldWork>;

/** One's own field work of this month. One record answers at once; with `isMultiSelect` several are ticked. */
export default function ErpAllOutInfoSeletedList() {
  const { isMultiSelect, preData = [] } = useScreen<'ErpAllOutInfoSeletedList'>().params;
  const answer = useAnswer<'ErpAllOutInfoSeletedList'>();
  return (
    <PickScreen<Row>
      load={async () => (await fieldWorkOfMonth()).map(fieldWorkRelation)}
      rowKey={({ relationId }) => relationId}
      text={({ billType, place, name, relationName }) =>
        [billType, place ?? name].filter(Boolean).join(' · ') || relationName
      }
      note={({ startTime, endTime, timeLength }) =>
        [DateUtils.span(startTime, endTime) ?? DateUtils.timeWords(startTime), `${timeLength || 0} 小时`]
          .filter(Boolean)
          .join(' · ')
      }
      empty={<EmptyView title="本月没有外勤" text="批准了的外出和出差会出现在这里" />}
      {...(isMultiSelect
        ? { many: true, chosen: preData, onPick: answer }
        : {
            head: { buttons: [preData.length > 0 && { label: '不关联', onPress: () => answer([]) }] },
            chosen: preData[0],
            // The single row is wrapped to match the list that ticking gives; the button above
            // answers with an empty list, which removes the relation.
            onPick: (row: Row) => answer([row]),
          })}
    />
  );
}
