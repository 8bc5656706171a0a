import { ApiException } from '@/api/ApiException';
import { me } from '@/api/me';
import { ask } from '@/components/overlay/dialogs';
import { push } from '@/navigation/NavigationService';
import { DCApiService } from '../api';
import { AmountPage } from './AmountPage';

/** Pays the canteen from one's own account, after scanning its code. */
export default function FSVelkorScanToPay() {
  const pay = async (price: string) => {
    const { userGuid } = await me();
    try {
      await DCApiService.ShoppingPay({ totalPrice: price, payerId: userGuid });
    } catch (error) {
      const isLost = error instanceof ApiException && !error.isRefusal && !error.unsent;
      if (!isLost) throw error;
      const fact = '可能已经付款。请先看一看钱包，没有这笔记录再付。';
      if (await ask('没有收到回音', { fact, yes: '查看钱包', no: '留在这里' })) void push('FSBalanceEWallet');
      return;
    }
    void push('FSVelkorScanToPaySuccess', { price });
  };
  return <AmountPage label="支付金额" text="确认支付" onConfirm={pay} />;
}
