import { RecordCard } from '@/components/RecordCard';
import { DateUtils } from '@/utils/DateUtils';
import type { Relation } from '../records';
import { kilometres, tripTitle, wayWords } from './trips';

/** Trips to read, one card each. */
export const TripCards = ({ trips }: { trips: Relation[] }) =>
  trips.map((trip) => (
    <RecordCard
      key={trip.relationId}
      title={tripTitle(trip)}
      text={wayWords(trip)}
      who={kilometres(trip.mileage)}
      when={trip.date && DateUtils.dayWords(trip.date)}
    />
  ));
