import { totalOf } from '@/utils/money';
import type { Mileage } from '../records';

/** What some trips are paid with, in yuan. */
export const allowanceOf = (trips: Mileage[]) => totalOf(trips.map(({ subsidyAmount }) => subsidyAmount));

/** How the projects share an allowance, in yuan: as each trip says, or else the whole trip for its none. */
export function sharesOf(trips: Mileage[]): [project: string, amount: number][] {
  const shares = new Map<string, (number | undefined)[]>();
  const add = (project: string, amount?: number) => shares.set(project, [...(shares.get(project) ?? []), amount]);
  for (const { allocates, subsidyAmount } of trips) {
    if (!allocates?.length) add('未关联项目', subsidyAmount);
    for (const { projectName, projectCode, allocateAmount } of allocates ?? [])
      add(projectName || projectCode || '未命名项目', allocateAmount);
  }
  return [...shares].map(([project, amounts]) => [project, totalOf(amounts)]);
}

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
