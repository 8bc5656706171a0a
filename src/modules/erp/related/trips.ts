import { erpIdentity } from '@/api/erpIdentity';
import { expenseSystem } from '@/api/erpSystems';
import { whenSignedIn } from '@/api/sideSystem';
import { DateUtils } from '@/utils/DateUtils';
import type { Relation } from '../records';
import { RelatedApi, type TravelPath } from './api';

/** Somebody's trips on some days; one's own without a `userId`. */
export async function tripsOn([startTime, endTime]: readonly [from: string, to: string], userId?: string) {
  await whenSignedIn(expenseSystem);
  return await RelatedApi.getSignInfos({
    tenantId: erpIdentity.tenantId.get(),
    userId: userId || erpIdentity.userId.get(),
    startTime,
    endTime,
  });
}

/** A trip as a cost keeps it. */
export const tripRelation = (trip: TravelPath): Relation => ({
  type: 3,
  relationId: trip.vkBillId,
  vkBillId: trip.vkBillId,
  relationName: trip.code || trip.jobTaskName || trip.endPlaceName,
  planDispatchIdName: trip.jobTaskName || trip.endPlaceName,
  date: DateUtils.format(trip.signDate),
  routeStart: trip.startPlaceName,
  routeEnd: trip.endPlaceName,
  mileage: trip.roadLength ?? 0,
});

/** What a trip was for, or at least where it led. */
export const tripTitle = ({ planDispatchIdName, routeEnd, relationName }: Relation) =>
  planDispatchIdName || routeEnd || relationName || '在外打卡';

/** "12.5 公里". */
export const kilometres = (mileage = 0) => `${Number(mileage.toFixed(2))} 公里`;
/** "2 段 · 131 公里". */
export const lengthWords = (trips: Relation[]) =>
  `${trips.length} 段 · ${kilometres(trips.reduce((sum, { mileage = 0 }) => sum + mileage, 0))}`;
/** The first and the last day of some trips. */
export function daysIn(trips: Relation[]) {
  const days = trips.flatMap(({ date }) => date ?? []).sort();
  return { date: days[0] ?? '', endDate: days.at(-1) };
}
export const wayWords = ({ routeStart, routeEnd }: Pick<Relation, 'routeStart' | 'routeEnd'>) =>
  [routeStart, routeEnd].filter(Boolean).join(' → ');
