import { totalOf } from '@/utils/money';
import type { Mileage } from '../records';

/** What some trips are paid with, in yuan. */
export const allowanceOf = (trips: Mileage[]) => totalOf(trips.map(({ subsidyAmount }) => subsidyAmount));

/** Where a trip led, how far that was and should have been, and which projects pay for it. */
export const wayOf = ({ getOnAddress, getOffAddress, actualMileage = 0, referenceMileage, allocates }: Mileage) =>
  [
    [getOnAddress, getOffAddress].filter(Boolean).join(' → '),
    `${actualMileage} 公里`,
    referenceMileage && `参考 ${referenceMileage} 公里`,
    allocates?.map(({ projectName, projectCode }) => projectName || projectCode || '未命名项目').join('、'),
  ]
    .filter(Boolean)
    .join(' · ');
