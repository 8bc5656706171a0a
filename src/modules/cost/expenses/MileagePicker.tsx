/*
 * Lets somebody pick the trips for a mileage allowance and answers with the chosen ones. The trips
 * come from the service, stand under the month in which they began and are summed with
 * allowanceOf, the same function that withTrips uses for the expense's amount, so both figures
 * agree. A card on top loads its own totals separately from the list.
 */
import { Figure, Figures } from '@/components/Figure';
import { LoadedCard } from '@/components/LoadedCard';
import { PickScreen } from '@/components/pickers/PickScreen';
import { Tile } from '@/components/Tile';
import { Yuan } from '@/components/Yuan';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { MILEAGE, signOf } from '../kinds';
import type { Mileage } from '../records';
import { ExpenseApi } from './api';
import { allowanceOf, wayOf } from './mileage';

/** Chooses the trips that a mileage allowance pays for. */
export default function MileagePicker() {
  // Kinds passes an empty list here when the mileage kind has just been chosen.
  const { chosen } = useScreen<'MileagePicker'>().params;
  return (
    <PickScreen<Mileage>
      many
      all
      load={() => ExpenseApi.getSelectableMileages()}
      top={<Summary />}
      rowKey={({ id }) => id}
      sections={{
        // The first seven characters are the month: "2027-03-09" falls under "2027-03". Trips
        // without a time share the empty key, and their heading falls back to 日期未知.
        of: ({ getOnTime = '' }) => getOnTime.slice(0, 7),
        head: ([first]) => (
          <h2 className="type-15 px-1 pt-1 font-semibold">
            {DateUtils.format(first?.getOnTime, 'YYYY年M月') ?? '日期未知'}
          </h2>
        ),
      }}
      sign={() => <Tile icon={signOf(MILEAGE)} hue="flow" />}
      text={({ reasonDesc, subsidyAmount }) => (
        <span className="flex flex-wrap items-baseline justify-between gap-x-2">
          {reasonDesc || MILEAGE}
          <Yuan value={subsidyAmount} />
        </span>
      )}
      note={(trip) => [trip.getOnTime && DateUtils.dayWords(trip.getOnTime), wayOf(trip)].filter(Boolean).join(' · ')}
      chosen={chosen}
      sum={(trips) => ({ value: <Yuan value={allowanceOf(trips)} className="type-22" /> })}
      onPick={useAnswer<'MileagePicker'>()}
    />
  );
}

/** What could be claimed in all. */
const Summary = () => (
  <LoadedCard title="待报销里程" load={() => ExpenseApi.getMileageSummary()} empty="没有待报销的里程">
    {({ subsidyAmount, actualMileage, count }) => (
      <Figures>
        <Figure label="里程补贴" value={<Yuan value={subsidyAmount} className="type-22" />} />
        <Figure label="里程" value={actualMileage} unit="公里" />
        <Figure label="行程" value={count} unit="段" />
      </Figures>
    )}
  </LoadedCard>
);
