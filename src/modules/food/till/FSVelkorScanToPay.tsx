import { useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { sayOnPage } from '@/api/failures';
import { me } from '@/api/me';
import { ask } from '@/components/overlay/dialogs';
import { push } from '@/navigation/NavigationService';
import { AmountPage } from './AmountPage';
import { TillApi } from './api';

/** Pays the canteen from one's own account, after scanning its code. */
export default function FSVelkorScanToPay() {
  /** The last payment got no answer. */
  const [unsure, setUnsure] = useState(false);
  const pay = async (price: string) => {
    const { userGuid } = await me();
    try {
      await TillApi.ShoppingPay({ totalPrice: price, payerId: userGuid });
    } catch (error) {
      if (!(error instanceof ApiException && error.mayHaveArrived)) throw error;
      sayOnPage(error);
      setUnsure(true);
      const fact = '可能已经付款。请先看一看钱包，没有这笔记录再付。';
      if (await ask('没有收到回音', { fact, yes: '查看钱包', no: '留在这里' })) void push('FSBalanceEWallet');
      return;
    }
    setUnsure(false);
    void push('FSVelkorScanToPaySuccess', { price });
  };
  return <AmountPage label="支付金额" text={unsure ? '再次支付' : '确认支付'} onConfirm={pay} />;
}
