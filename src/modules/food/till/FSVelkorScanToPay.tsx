/*
 * Sends an amount from the signed-in person's own account through the shared amount form. On
 * success the price goes on to the success page. Where the form reports an unsure outcome, the
 * button's text changes and a way to the wallet appears, so that a payment that may have arrived
 * is looked up before it is sent again.
 */
import { me } from '@/api/me';
import { useForm } from '@/components/form/useForm';
import { NorBtn } from '@/components/NorBtn';
import { yuan } from '@/components/Yuan';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { type Amount, AmountPage, anAmount } from './AmountPage';
import { TillApi } from './api';

/** Pays the canteen from one's own account, after scanning its code. */
export default function FSVelkorScanToPay() {
  const { isInFront, push } = useScreen();
  const form = useForm<Amount>({
    ...anAmount,
    send: async ({ price }) => {
      await TillApi.ShoppingPay({ totalPrice: price, payerId: (await me()).userGuid });
      // Whoever left the page while the payment ran isn't pulled to another one; a toast tells
      // them instead.
      if (isInFront()) void push('FSVelkorScanToPaySuccess', { price });
      else ToastUtils.success(`已支付 ${yuan(price)}`, 4);
    },
    done: { close: 0 },
  });
  const isUnsure = !!form.unsure;
  return (
    <AmountPage
      form={form}
      label="支付金额"
      text={isUnsure ? '再次支付' : '确认支付'}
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
