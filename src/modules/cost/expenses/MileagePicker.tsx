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
  const { chosen } = useScreen<'MileagePicker'>().params;
  return (
    <PickScreen<Mileage>
      many
      load={(_, page, size) => ExpenseApi.getSelectableMileages({}, page, size)}
      rowKey={({ id }) => id}
      sign={() => <Tile icon={signOf(MILEAGE)} hue="flow" />}
      text={({ reasonDesc, subsidyAmount = 0 }) => (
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
