import { TillApi } from './api';

interface TillMode {
  title: string;
  label: string;
  /** The key that does it once more. */
  again: string;
  /** Without it nothing is moved. */
  send?: typeof TillApi.ShoppingPay;
}

/** What the till does with a person's account. */
const modes: Record<number, TillMode> = {
  1: { title: '移动充值', label: '充值金额', again: '再充一次', send: TillApi.ShoppingRefund },
  2: { title: '移动收银', label: '收银金额', again: '再收一次', send: TillApi.ShoppingPay },
};
export const tillMode = (type = 1): TillMode => modes[type] ?? { title: '', label: '', again: '' };
