/*
 * Lets one of the fixed amounts be chosen, asks the server for the bank's payment form for it and
 * hands that HTML to the page that leads to the bank.
 */
import { taken } from '@/api/ApiException';
import { RecordForm } from '@/components/form/RecordForm';
import { yuan } from '@/components/Yuan';
import { useScreen } from '@/navigation/useScreen';
import { WalletApi } from './api';

const amounts = [20, 30, 50, 100, 150, 200, 300, 500];

/**
 * The price is missing at first, so no amount is preselected and the required field asks for one.
 * The way of paying is there to be read and isn't part of the request.
 */
interface TopUp {
  price?: number;
  way: string;
}

export default function FSBalanceEWalletRecharge() {
  const { push } = useScreen();
  return (
    <RecordForm<TopUp>
      initial={{ way: '支付宝支付' }}
      groups={[
        {
          title: '充值金额',
          fields: [
            {
              name: 'price',
              label: '充值金额',
              kind: 'choice',
              look: 'boxes',
              required: '请确认金额',
              options: amounts.map((value) => ({ value, label: yuan(value) })),
            },
          ],
        },
        { fields: [{ name: 'way', label: '付款方式', kind: 'text', readOnly: true }] },
      ]}
      bottom={
        <p className="type-13 px-4 pt-1 text-soft">
          具体到账时间取决于收款行系统
          <br />
          结果略有延迟，请耐心等待
        </p>
      }
      submitText="立即付款"
      send={async ({ price = 0 }) => {
        // An answer without a form must stop here, before the next page opens with nothing to
        // send.
        const form = taken(await WalletApi.CreateH5PayPayment({ amount: price }));
        void push('FSICBCPaymentWebview', { title: '付款', form });
      }}
      // Nothing is paid before the next page.
      done={{ close: 0, list: 'nowhere' }}
    />
  );
}
