import { Eye, EyeOff } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { IconKey } from '@/components/IconKey';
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
  return {
    cover: (amount: ReactNode) => (shown ? amount : '****'),
    eye: (
      <IconKey
        small
        icon={shown ? Eye : EyeOff}
        label={shown ? '隐藏金额' : '显示金额'}
        onPress={() => setShown(!shown)}
        className="-my-3 -mr-3 self-center text-soft"
      />
    ),
  };
}
