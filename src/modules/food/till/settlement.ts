import type { MoneyInfo } from './api';

/** Who owes whom when somebody leaves, as far as the canteen has told. */
export function owedWords({ realName = '', amount }: Pick<MoneyInfo, 'realName' | 'amount'>) {
  const owed = Number(amount ?? Number.NaN);
  if (owed > 0) return `食堂应退还${realName}`;
  if (owed < 0) return `${realName}应补缴`;
  return owed === 0 ? `${realName}的账户已两清` : '应退还或补缴的金额';
}
