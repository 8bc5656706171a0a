/** Amounts are reckoned in whole cents: sums of yuan would drift. */
export const cents = (yuan: number | string | null | undefined) => Math.round(Number(yuan ?? 0) * 100) || 0;
/** Whether a back end has told an amount: nobody signs for "--". */
export const isTold = (yuan: number | string | null | undefined) =>
  !!String(yuan ?? '').trim() && Number.isFinite(Number(yuan));
/** Cents as an amount in yuan, with two decimals. */
export const inYuan = (cents: number) => (cents / 100).toFixed(2);
/** What some amounts in yuan come to, in yuan. */
export const totalOf = (amounts: readonly (number | string | null | undefined)[]) =>
  amounts.reduce<number>((sum, amount) => sum + cents(amount), 0) / 100;
