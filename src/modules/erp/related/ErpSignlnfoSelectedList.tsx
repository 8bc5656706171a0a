/*
 * Offers the trips of a period for ticking and answers with them as relations. The claimed ones
 * are dropped first, while the rows still carry `isClaimed`, since `tripRelation` doesn't keep
 * that field. The search comes last because `tripTitle` reads the fields of a relation, and it
 * therefore matches exactly the title that the row shows.
 */
import { EmptyView } from '@/components/EmptyView';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useLastDays } from '@/components/useLastDays';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import type { Relation } from '../records';
import { kilometres, tripRelation, tripsOn, tripTitle, wayWords } from './trips';

/** One's own trips, of which a fuel subsidy names at least one. */
export default function ErpSignlnfoSelectedList() {
  const { preData } = useScreen<'ErpSignlnfoSelectedList'>().params;
  // Serves twice: as the filter's starting value and as the period when a load comes without
  // `days`.
  const lastMonth = useLastDays(1, 'month');
  return (
    <PickScreen<Relation, { days: [from: string, to: string] }>
      many
      load={async ({ search, days = lastMonth }) =>
        (await tripsOn(days))
          .filter(({ isClaimed }) => !isClaimed)
          .map(tripRelation)
          .filter((trip) => tripTitle(trip).includes(search))
      }
      rowKey={({ relationId }) => relationId}
      text={tripTitle}
      note={(trip) =>
        [trip.date && DateUtils.dayWords(trip.date), wayWords(trip), kilometres(trip.mileage)]
          .filter(Boolean)
          .join(' · ')
      }
      search={{ placeholder: '任务名称', typing: true }}
      filter={{
        fields: [{ name: 'days', label: '打卡日期', kind: 'dateRange', required: true }],
        start: { days: lastMonth },
      }}
      chosen={preData}
      empty={<EmptyView title="没有行程" text="在外打卡后，行程会出现在这里" />}
      onPick={useAnswer<'ErpSignlnfoSelectedList'>()}
    />
  );
}
