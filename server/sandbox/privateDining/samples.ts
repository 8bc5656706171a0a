import dayjs from 'dayjs';
import type { Company } from '../base/company';
import { dayFromNow, firstPrice, type PaidFood, sumOf } from '../food/canteen';

/** The use of a room by somebody: its booking, and the dishes for it. */
export interface RoomOrderRecord {
  id: string;
  roomId: string;
  userGuid: string;
  /** "2027-03-09 12:00:00" */
  start: string;
  end: string;
  applicationId?: string;
  foods: PaidFood[];
  /** In cents. */
  paid: number;
  cancelled?: { reason: string };
  isFinished?: boolean;
  createTime: string;
}

type Line = [
  roomId: string,
  number: string,
  day: number,
  hours: string,
  foods: string,
  more?: Partial<RoomOrderRecord>,
];
const lines: Line[] = [
  ['1', '30101', 2, '12:00-13:00', '', { applicationId: '6' }],
  ['2', '20108', 1, '17:30-19:30', '', { applicationId: '7' }],
  ['3', '20107', 1, '17:30-19:00', '1×2 2×2 5×2 7×1 10×6'],
  ['4', '30101', 1, '12:00-13:30', ''],
  ['4', '10001', 3, '11:30-13:00', ''],
  ['4', '20107', -6, '11:30-13:00', '4×1 1×2 6×2 10×4', { isFinished: true }],
  ['3', '20107', -13, '17:30-19:30', '2×2 3×2 8×1 10×6', { isFinished: true }],
  ['5', '20107', -9, '11:30-12:30', '', { cancelled: { reason: '客户改期，不来了' } }],
  ['4', '20107', -20, '12:00-13:00', ''],
];

/** What stands in the book from the start: 3 days ahead, and some weeks back. */
export const sampleOrders = (company: Company): RoomOrderRecord[] =>
  lines.map(([roomId, number, from, hours, ordered, more], index) => {
    const day = dayFromNow(from);
    const [start, end] = hours.split('-').map((time) => `${day} ${time}:00`);
    const foods = ordered
      .split(' ')
      .filter(Boolean)
      .map((food) => {
        const [foodId = '', count] = food.split('×');
        return { foodId, count: Number(count), price: firstPrice(foodId) };
      });
    return {
      id: String(index + 1),
      roomId,
      userGuid: company.guidOf(number),
      start: start!,
      end: end!,
      foods,
      paid: sumOf(foods),
      createTime: dayjs(day)
        .subtract(3 + Math.max(from, 0), 'day')
        .format('YYYY-MM-DD 09:12:00'),
      ...more,
    };
  });

/** What was paid for the dishes, as the canteen's accounts have it. */
export const roomPayments = (company: Company) =>
  sampleOrders(company)
    .filter(({ paid, cancelled }) => paid && !cancelled)
    .map(({ id, userGuid, paid, createTime }) => ({
      id: `room-${id}`,
      userGuid,
      feeTypeName: '包厢点餐',
      change: -paid / 100,
      remark: '包厢',
      createTime,
    }));
