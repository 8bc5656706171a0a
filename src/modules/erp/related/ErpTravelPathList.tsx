/*
 * Lists the trips that a cost's owner made on its days, for comparing the cost with them. Unlike
 * the picker of trips, it keeps those already claimed.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import type { TravelPath } from './api';
import { kilometres, tripsOn } from './trips';

/** Where somebody went on the days of a cost. */
export default function ErpTravelPathList() {
  // Without a `date` the list is empty and nothing is requested. Without an `endDate` the one day
  // is both start and end. An empty `belongerId` makes `tripsOn` ask for one's own trips.
  const { belongerId, date, endDate } = useScreen<'ErpTravelPathList'>().params.preData ?? {};
  return (
    <ListScreen<TravelPath>
      load={async () => (date ? tripsOn([DateUtils.format(date), DateUtils.format(endDate || date)], belongerId) : [])}
      rowKey={({ vkBillId }) => vkBillId}
      row={({ jobTaskName, startPlaceName, endPlaceName, signDate, signTime, roadLength, cityName }) => (
        <RecordCard
          title={jobTaskName || endPlaceName}
          text={`${startPlaceName || '--'} → ${endPlaceName || '--'}`}
          who={[kilometres(roadLength), cityName].filter(Boolean).join(' · ')}
          when={[signDate, signTime].flatMap((time) => (time ? DateUtils.valueWords(time) : [])).join(' – ')}
        />
      )}
      empty={<EmptyView title="这几天没有行程" text="在外打卡后才有行程" />}
    />
  );
}
