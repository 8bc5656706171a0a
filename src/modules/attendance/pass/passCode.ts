import type { PassCode } from '@/api/BaseApiService';
import dayjs from '@/utils/dayjs';

/** Seconds before its end at which a code is replaced. */
const MARGIN = 300;
/** No code is fetched sooner after another, whatever times the server gives: seconds. */
export const SHORTEST = 10;

/** For how many seconds a code is shown. It takes only the server's times, since the phone's clock may be wrong. */
export function secondsToShow({ createTime, expirationTime }: PassCode): number {
  if (!createTime || !expirationTime) return SHORTEST;
  return Math.max(SHORTEST, dayjs(expirationTime).diff(dayjs(createTime), 'second') - MARGIN);
}

/** Seconds as minutes and seconds; the last minute begins with 00'60". */
export function countDownText(seconds: number): string {
  if (seconds <= 0) return '';
  const minutes = seconds === 60 ? 0 : Math.floor(seconds / 60);
  return `${String(minutes).padStart(2, '0')}'${String(seconds - minutes * 60).padStart(2, '0')}"`;
}
