import { TillApi } from './api';

/** What the till does with a person's account. */
export const tillModes = {
  1: { title: '移动充值', label: '充值金额', again: '再充一次', send: TillApi.ShoppingRefund },
  2: { title: '移动收银', label: '收银金额', again: '再收一次', send: TillApi.ShoppingPay },
};
export type TillType = keyof typeof tillModes;
