import type { MoneyInfo } from './api';

/** Who owes whom when somebody leaves. */
export const owedWords = ({ realName = '', amount }: Pick<MoneyInfo, 'realName' | 'amount'>) =>
  amount > 0 ? `食堂应退还${realName}` : amount < 0 ? `${realName}应补缴` : `${realName}的账户已两清`;
