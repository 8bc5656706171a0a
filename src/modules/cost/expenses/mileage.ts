import type { Mileage } from '../records';

/** Where a trip led, how far that was, and which projects pay for it. */
export const wayOf = ({ getOnAddress, getOffAddress, actualMileage = 0, allocates }: Mileage) =>
  [
    [getOnAddress, getOffAddress].filter(Boolean).join(' → '),
    `${actualMileage} 公里`,
    allocates?.map(({ projectName, projectCode }) => projectName || projectCode || '未命名项目').join('、'),
  ]
    .filter(Boolean)
    .join(' · ');
