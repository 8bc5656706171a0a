import { isTold } from '@/utils/money';
import { told } from '@/utils/told';
import type { MoneyInfo } from './api';

/** What the canteen owes a leaver, or less than nothing; nothing at all where it didn't tell. */
export const owedTo = ({ amount }: Pick<MoneyInfo, 'amount'>) => (isTold(amount) ? Number(amount) : undefined);

/** Who owes whom when somebody leaves. */
export function owedWords({ realName = '', amount }: Pick<MoneyInfo, 'realName' | 'amount'>) {
  const owed = owedTo({ amount });
  if (owed === undefined) return '应退还或补缴的金额';
  if (owed > 0) return told`食堂应退还${realName}`;
  return owed < 0 ? told`${realName}应补缴` : told`${realName}的账户已两清`;
}
