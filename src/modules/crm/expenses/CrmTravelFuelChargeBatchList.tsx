/*
 * Lets a salesperson tick several trips and hands the ticked ones back to the screen that opened
 * it. The search text and the two dates become one server query, and rows are told apart by their
 * route, since a trip may come without an id. Pressing done with nothing ticked answers nothing
 * and shows a toast instead.
 */
import { EmptyView } from '@/components/EmptyView';
import { PickScreen } from '@/components/pickers/PickScreen';
import { Yuan } from '@/components/Yuan';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { CrmExpenseApi } from './api';
import { noteOf } from './claim';
import { type Period, periodOf } from './period';
import type { Trip } from './records';

/** The trips to customers, each with what its fuel has cost. */
export default function CrmTravelFuelChargeBatchList() {
  const { travelFuelChargeData } = useScreen<'CrmTravelFuelChargeBatchList'>().params;
  const answer = useAnswer<'CrmTravelFuelChargeBatchList'>();
  // The last day is stretched to its final second: a `to` of "2027-03-08" is sent as "2027-03-08
  // 23:59:59". With no `to` it stays unset.
  return (
    <PickScreen<Trip, Period>
      many
      load={({ search, from, to }) =>
        CrmExpenseApi.thirdGetSignlnfo({
          planDispatchIdName: search,
          startDate: from,
          endDate: to && `${to} 23:59:59`,
        })
      }
      rowKey={({ routeId }) => routeId}
      text={({ routeEnd, planDispatchIdName, amount }) => (
        <span className="flex justify-between gap-2">
          {planDispatchIdName || routeEnd}
          <Yuan value={amount} className="type-15" />
        </span>
      )}
      note={(trip) => [noteOf(trip), trip.mileage !== undefined && `${trip.mileage} 公里`].filter(Boolean).join(' · ')}
      search={{ placeholder: '行程内容' }}
      filter={periodOf('打卡')}
      chosen={travelFuelChargeData}
      empty={<EmptyView title="没有行程" text="在客户处打卡后，行程和油费会出现在这里" />}
      onPick={(trips) => (trips.length ? answer(trips) : ToastUtils.info('请选择行程油费'))}
    />
  );
}
