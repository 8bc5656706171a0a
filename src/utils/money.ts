/** Amounts are reckoned in whole cents: sums of yuan would drift. */
export const cents = (yuan: number | string | null | undefined) => Math.round(Number(yuan ?? 0) * 100) || 0;
/** Cents as an amount in yuan, with two decimals. */
export const inYuan = (cents: number) => (cents / 100).toFixed(2);
