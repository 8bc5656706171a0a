import { refusal } from '@/api/ApiException';
import { me } from '@/api/me';
import { useDraft } from '@/components/form/useDraft';
import { NorBtn } from '@/components/NorBtn';
import { useSayOnPage } from '@/components/useSayOnPage';
import { yuan } from '@/components/Yuan';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { AmountPage, NO_AMOUNT } from './AmountPage';
import { TillApi } from './api';

/** Pays the canteen from one's own account, after scanning its code. */
export default function FSVelkorScanToPay() {
  const { isLeft, isInFront, push } = useScreen();
  const form = useDraft({ initial: NO_AMOUNT });
  const sayOnPage = useSayOnPage();
  const pay = async (price: string) => {
    const { userGuid } = await me();
    if (isLeft()) return;
    const fate = await form.send('', async () => {
      try {
        await TillApi.ShoppingPay({ totalPrice: price, payerId: userGuid });
      } catch (error) {
        sayOnPage(error);
        throw error;
      }
    });
    if (fate === 'lost') throw refusal('没有网络，还没有付款。联网后请再试一次');
    if (fate !== 'done') return;
    if (isInFront()) void push('FSVelkorScanToPaySuccess', { price });
    else ToastUtils.success(`已支付 ${yuan(price)}`, 4);
  };
  // The last payment got no answer.
  const isUnsure = form.unsure !== undefined;
  return (
    <AmountPage
      form={form}
      label="支付金额"
      text={isUnsure ? '再次支付' : '确认支付'}
      onConfirm={pay}
      said={
        isUnsure
          ? {
              text: '没有收到回音，可能已经付款。请先看一看钱包，没有这笔记录再付',
              key: <NorBtn text="查看钱包" opens={() => push('FSBalanceEWallet')} className="min-h-12 flex-1" />,
            }
          : undefined
      }
    />
  );
}
