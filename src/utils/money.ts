import { figureIn } from './figure';

/** Amounts are reckoned in whole cents: sums of yuan would drift. */
export const cents = (yuan: number | string | null | undefined) =>
  Math.round((figureIn(yuan) ?? Number(yuan ?? 0)) * 100) || 0;
/** Whether a back end has told a figure, be it as a text: nobody signs for "--". */
export const isTold = (figure: unknown) => figureIn(figure) !== undefined;
/** A figure as it reads on every phone, whatever its language: "2,142", "1,234.5", and "--" for one that wasn't told. */
export function grouped(figure: unknown, { most = 2, least = 0 } = {}) {
  const told = figureIn(figure);
  if (told === undefined) return '--';
  const [whole = '', part = ''] = String(Number(told.toFixed(most)) || 0).split('.');
  const decimals = part.padEnd(least, '0');
  return `${whole.replace(/\B(?=(\d{3})+$)/g, ',')}${decimals && `.${decimals}`}`;
}
/** Cents as an amount in yuan, with two decimals. */
export const inYuan = (cents: number) => (cents / 100).toFixed(2);
/** What some amounts in yuan come to, in yuan. */
export const totalOf = (amounts: readonly (number | string | null | undefined)[]) =>
  amounts.reduce<number>((sum, amount) => sum + cents(amount), 0) / 100;
