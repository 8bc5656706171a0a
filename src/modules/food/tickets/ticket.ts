import type { Tone } from '@/components/Status';
import { AppConfig } from '@/config/AppConfig';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import type { MealTicket } from '../api';
import { encodeShareText } from './shareLink';

/** Good for any meal of some days. */
const FREE = 1;

/** When a ticket is good: in few words on its card, in a sentence on its picture. */
export function validity(ticket: MealTicket, place: 'card' | 'picture') {
  const { couponType, assignDay, assignEndDay, mealStr } = ticket;
  if (couponType === FREE) return `仅限${DateUtils.daysWords(assignDay, assignEndDay)}时段使用`;
  return place === 'card'
    ? `仅限${DateUtils.dayWords(assignDay)}${mealStr ?? ''}时段使用`
    : `仅限${DateUtils.dayWords(assignDay)}当天的「${mealStr ?? ''}」时段使用`;
}

/** The colour of a ticket's state; its word comes from the server. */
export const toneOf = ({ dataStatus }: MealTicket): Tone =>
  dataStatus === 2 ? 'waiting' : dataStatus === 3 || dataStatus === 0 ? 'refused' : 'done';

/** What the voucher page gets to know of a ticket. Only the last part was typed by somebody. */
export const shareText = (companyName: string, { assignDay, mealStr, couponCode, memo }: MealTicket) =>
  [
    companyName,
    assignDay ? dayjs(assignDay).format('YYYY-MM-DD') : '',
    mealStr ?? '',
    couponCode ?? '',
    memo ?? '',
  ].join(';');

/** Where a guest reads the ticket; nowhere without a page for it. */
export function ticketAddress(companyName: string, ticket: MealTicket) {
  const { VELKOR_VOUCHER_URL, VOUCHER_LINK_KEY } = AppConfig;
  if (!VELKOR_VOUCHER_URL) return undefined;
  const hidden = encodeShareText(shareText(companyName, ticket), VOUCHER_LINK_KEY);
  return new URL(VELKOR_VOUCHER_URL + hidden, location.origin).href;
}
