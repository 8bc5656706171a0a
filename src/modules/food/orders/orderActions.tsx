import { type RefObject, useState } from 'react';
import { Fields } from '@/components/form/Fields';
import { asSent, misfit } from '@/components/form/typing';
import { askText } from '@/components/overlay/dialogs';
import { type OverlayProps, show } from '@/components/overlay/overlay';
import { Question } from '@/components/overlay/Question';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { translate } from '@/translations';
import { cents } from '@/utils/money';
import { ToastUtils } from '@/utils/toast';
import type { Client, OrderRecord } from '../api';
import { OrderApi } from './api';

/** Whose orders they are, and by which rules they are cancelled. */
export interface OrderOwner {
  /** Somebody whom the user acts for. */
  client?: Client | null;
  /** They are of the user's department. */
  isNoLimitCancel?: boolean;
}

/** Lets all who show orders load them again, also after a failure: somebody else was faster, or the answer got lost. */
export const ordersChanged = () => emit(AppEventNames.ORDER_HOME_FOOD_REFRESH);

/** Asks why an order is cancelled; nothing when the user thinks better of it. */
export const askCancelReason = (initial = '') =>
  askText(translate('food.cancel_order'), {
    yes: translate('food.confirm_to_cancel'),
    no: '先不取消',
    danger: true,
    choices: ['food.something_to_do', 'food.order_is_wrong', 'food.don_want_to_eat'].map((key) => translate(key)),
    placeholder: translate('food.input_other_reason'),
    initial,
    required: '请选择或填写取消原因',
  });

/** Asks for the reason and cancels. `lastReason`: the one given last is there again for the next order. */
export async function cancelOrder(
  { id }: OrderRecord,
  { client, isNoLimitCancel }: OrderOwner,
  lastReason: RefObject<string>,
  asRead: () => Promise<void>,
) {
  const reason = await askCancelReason(lastReason.current);
  if (reason === undefined) return;
  lastReason.current = reason;
  await asRead();
  const cancel = isNoLimitCancel ? OrderApi.CancelMealByedge : OrderApi.CancelDinnerAppMeal;
  await cancel({ clientId: client?.id ?? null, id, reason }).finally(ordersChanged);
}

/** Asks for a price and offers the order to everybody. */
export async function transferOrder(
  { id, totalPrice }: OrderRecord,
  { client }: OrderOwner,
  asRead: () => Promise<void>,
) {
  if (client) return void ToastUtils.show('不支持代理人转单');
  const salePrice = await show<string>((props) => (
    <PriceQuestion {...props} initial={String(cents(totalPrice) / 100)} />
  ));
  if (salePrice === undefined) return;
  await asRead();
  await OrderApi.TransferOrder({ orderId: id, salePrice }).finally(ordersChanged);
  ToastUtils.success('转单成功');
}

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
          hold={() => {}}
        />
      </div>
    </Question>
  );
};
