import { Eye, EyeOff } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { grouped, isTold } from '@/utils/money';

/** An amount as all dashboards write it, and a dash for what is no number. */
export const money = (value: unknown, symbol = '¥', decimals?: Parameters<typeof grouped>[1]) =>
  isTold(value) ? symbol + grouped(value, decimals) : '-';

const isYuan = (name: string) => ['CNY', 'RMB', '人民币', '元'].includes(name.toUpperCase());
/** An amount in the currency of its contract: "USD 1,200". */
export const contractMoney = (value: unknown, currencyName?: string) =>
  money(value, currencyName && !isYuan(currencyName) ? `${currencyName} ` : undefined);

/** One key shows or hides all amounts of a screen; counts stay visible. */
export function useAmounts({ hidden = false } = {}) {
  const [shown, setShown] = useState(!hidden);
  const Icon = shown ? Eye : EyeOff;
  return {
    cover: (amount: ReactNode) => (shown ? amount : '****'),
    eye: (
      <button
        type="button"
        aria-label={shown ? '隐藏金额' : '显示金额'}
        onClick={() => setShown(!shown)}
        className="-my-3 -mr-3 grid min-h-11 min-w-11 place-items-center self-center text-soft"
      >
        <Icon aria-hidden className="box-20" />
      </button>
    ),
  };
}
