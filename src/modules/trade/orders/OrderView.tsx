import type { ReactNode } from 'react';
import { writtenBy } from '@/api/ids';
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { QrCode } from '@/components/QrCode';
import type { Tone } from '@/components/Status';
import { Yuan } from '@/components/Yuan';
import { AppConfig } from '@/config/AppConfig';
import { DateUtils } from '@/utils/DateUtils';
import { cents } from '@/utils/money';
import type { Order, OrderedProduct } from '../api';
import { WareRow } from '../buy/WareRow';

export const [WAITING, UNDERWAY, DONE, CLOSED] = [0, 1, 2, 3] as const;
const tones: Tone[] = ['waiting', 'running', 'done', 'withdrawn'];

/** Where an order stands, in the server's words; nothing for a state that isn't known. */
export const stateOf = ({ orderStatus = -1, orderStatusName = '' }: Pick<Order, 'orderStatus' | 'orderStatusName'>) =>
  tones[orderStatus] && ([tones[orderStatus], orderStatusName] as const);

/** It can still be cancelled or signed for: by its code, or else by the server's words. */
export const isOpen = ({ orderStatus, orderStatusName }: Pick<Order, 'orderStatus' | 'orderStatusName'>) =>
  orderStatus === undefined
    ? !/已(完成|关闭|取消|签收|结束)|^完成/.test(orderStatusName ?? '')
    : orderStatus !== DONE && orderStatus !== CLOSED;

/** What is read when the goods are handed over: the order's id as the shop itself writes it. */
export const OrderCode = ({ orderId, className }: Pick<Order, 'orderId'> & { className: string }) => (
  <QrCode text={writtenBy(AppConfig.BASE_URL, orderId)} label="签收码" className={className} />
);

export const Lines = ({ lines }: { lines?: readonly OrderedProduct[] | null }) => (
  <ul className="w-full divide-y divide-line">
    {lines?.map(({ productName, imgUrl, price, qty }, place) => (
      <li key={place}>
        <WareRow small name={productName} url={imgUrl} price={price}>
          <span className="type-15 ml-auto text-soft">{qty ?? '--'} 份</span>
        </WareRow>
      </li>
    ))}
  </ul>
);

/** An order as its buyer and whoever delivers it read it. */
export const OrderView = ({ order, children }: { order: Order; children?: ReactNode }) => {
  const { details, orderCode, orderTime, orderStatusName, crmCustomerName, reciveGoodsTypeName, detailedAddress } =
    order;
  const lines = details ?? [];
  const total = lines.reduce((sum, { price, qty }) => sum + cents(Number(price) * (qty ?? 0)), 0);
  return (
    <>
      {children}
      <Card
        title="商品"
        note={`${lines.reduce((sum, { qty }) => sum + (qty ?? 0), 0)} 份`}
        extra={<Yuan value={total / 100} />}
        className="px-4 pt-4 pb-2"
      >
        <div className="-mx-3">
          <Lines lines={lines} />
        </div>
      </Card>
      <Card>
        <Facts
          rows={[
            ['收货地址', detailedAddress],
            ['订单编号', orderCode],
            ['下单日期', orderTime && DateUtils.dayWords(orderTime)],
            ['订单状态', orderStatusName],
            ['供应商', crmCustomerName],
            ['配送方式', reciveGoodsTypeName],
          ]}
        />
      </Card>
    </>
  );
};
