import { useRef, useState } from 'react';
import { Fields } from '@/components/form/Fields';
import { asSent, misfit } from '@/components/form/typing';
import { askText } from '@/components/overlay/dialogs';
import { type OverlayProps, show } from '@/components/overlay/overlay';
import { Question } from '@/components/overlay/Question';
import type { Deed } from '@/components/useDeed';
import { translate } from '@/translations';
import { cents } from '@/utils/money';
import { ToastUtils } from '@/utils/toast';
import type { Client, OrderRecord } from '../api';
import { MealOrderApi } from './api';

const reasons = ['food.something_to_do', 'food.order_is_wrong', 'food.don_want_to_eat'];

/** Whose orders they are, and by which rules they are cancelled. */
export interface OrderOwner {
  /** Somebody whom the user acts for. */
  client?: Client | null;
  /** They are of the user's department. */
  isNoLimitCancel?: boolean;
}

/** Asks why an order is cancelled. The reason given last is there again for the next one. */
export function useCancelReason(choices: string[] = reasons) {
  const last = useRef('');
  return async () => {
    const reason = await askText(translate('food.cancel_order'), {
      yes: translate('food.confirm_to_cancel'),
      no: '先不取消',
      danger: true,
      choices: choices.map((each) => translate(each)),
      placeholder: translate('food.input_other_reason'),
      initial: last.current,
      required: '请选择或填写取消原因',
    });
    last.current = reason ?? last.current;
    return reason;
  };
}

/** Offers an order to everybody, at a price that is asked for. */
export const transfer = ({ client }: OrderOwner): Deed<OrderRecord> => ({
  async asks({ totalPrice }) {
    if (client) return void ToastUtils.show('不支持代理人转单');
    return show<string>((props) => <PriceQuestion {...props} initial={String(cents(totalPrice) / 100)} />);
  },
  send: ({ id }, salePrice) => MealOrderApi.TransferOrder({ orderId: id, salePrice }),
  toast: '转单成功',
});

const PriceQuestion = ({ visible, answer, initial }: OverlayProps<string> & { initial: string }) => {
  const [price, setPrice] = useState(initial);
  const [missing, setMissing] = useState(false);
  return (
    <Question
      visible={visible}
      title="转单"
      fact="订单会出现在转单交流区，有人接单后，钱退回您的账户。"
      yes="确认转单"
      no="先不转单"
      onYes={() => {
        if (!price) return setMissing(true);
        // What is no price is marked already.
        if (!misfit('amount', price)) answer(String(asSent('amount', price)));
      }}
      onClose={() => answer()}
    >
      <div className="mt-4 rounded-m bg-page">
        <Fields
          fields={[{ name: 'price', label: '转单价', kind: 'amount', placeholder: '请输入转单价格...', unit: '元' }]}
          draft={{ price }}
          fault={missing && !price ? { field: 'price', text: '请输入转单价格' } : undefined}
          onChange={(_, value) => setPrice(value as string)}
        />
      </div>
    </Question>
  );
};
