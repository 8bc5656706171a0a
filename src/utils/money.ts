/** Amounts are reckoned in whole cents: sums of yuan would drift. */
export const cents = (yuan: number | string | null | undefined) => Math.round(Number(yuan ?? 0) * 100) || 0;
/** Whether a back end has told a figure, be it as a text: nobody signs for "--". */
export const isTold = (figure: number | string | null | undefined) =>
  !!String(figure ?? '').trim() && Number.isFinite(Number(figure));
/** Cents as an amount in yuan, with two decimals. */
export const inYuan = (cents: number) => (cents / 100).toFixed(2);
/** What some amounts in yuan come to, in yuan. */
export const totalOf = (amounts: readonly (number | string | null | undefined)[]) =>
  amounts.reduce<number>((sum, amount) => sum + cents(amount), 0) / 100;
