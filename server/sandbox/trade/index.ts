/*
 * Runs the company's shop from the list of goods through the cart to the order. Goods, carts and
 * orders are live objects in the company's state, changed in place. The cart reserves nothing:
 * only an order lowers the stock, and cancelling it puts the amount back. An order starts out
 * waiting and ends as done or closed, and can't be changed from there. Buyers reach their own
 * orders, while people with the permission to sign for goods reach any order by its id.
 */
import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import { tell } from '../attendance/applicationNews';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { may } from '../base/permissions';
import { allow, type Call, main, refuse } from '../base/sandbox';
import { addressText, defaultAddress } from './addresses';
import { categories, type Goods, sampleGoods, supplier } from './goods';

/** The company's shop: its goods, a cart for each person, and what they have ordered. */

export const goods = (company: Company) => company.state('shopGoods', () => sampleGoods(company));
const isSame = (one: Pick<Goods, 'productId' | 'crmCustomerId'>, other: Pick<Goods, 'productId' | 'crmCustomerId'>) =>
  `${one.productId}/${one.crmCustomerId}` === `${other.productId}/${other.crmCustomerId}`;
/**
 * Returns the stored object itself, not a copy; `CreateOrder` relies on that when it lowers the
 * stock.
 */
const goodsOf = (company: Company, wanted: Pick<Goods, 'productId' | 'crmCustomerId'>) =>
  goods(company).find((each) => isSame(each, wanted)) ?? refuse('这件商品已下架');

interface Entry extends Pick<Goods, 'productId' | 'crmCustomerId'> {
  qty: number;
}
const cartOf = ({ company, me }: Call) => company.state<Entry[]>(`shopCart ${me.userGuid}`, () => []);

/**
 * The numbers are also positions in `statusNames`, so both lists must keep the same order.
 */
const [WAITING, UNDERWAY, DONE, CLOSED] = [0, 1, 2, 3];
const statusNames = ['待配送', '配送中', '已完成', '已关闭'];

interface Order {
  id: string;
  buyer: string;
  orderCode: string;
  orderStatus: number;
  orderTime: string;
  detailedAddress: string;
  lines: { productId: string; imgUrl: string; productName: string; price: number; qty: number }[];
  reason?: string;
}

/**
 * A time on 5 March 2024 and the number '180' give 'CS-20240305-0180'. Numbers longer than four
 * digits are kept whole.
 */
const codeOf = (time: string, number: string) => `CS-${dayjs(time).format('YYYYMMDD')}-${number.padStart(4, '0')}`;
/**
 * Name, price and picture are copied into the order, so later changes to the goods don't alter
 * what was bought.
 */
const lineOf = ({ productId, productImgUrl, productName, productPresentPrice }: Goods, qty: number) => ({
  productId,
  imgUrl: productImgUrl,
  productName,
  price: productPresentPrice,
  qty,
});

/** The sample order that a picture of every screen can open. */
const SAMPLE = '6f1c1f0e-5d0b-4f0e-9a53-0f4b7c1d2e90';

/** An order's id is its code, which nobody can guess. Whoever delivers may see and finish the order that they scan. */
export const shopOrders = collection<Order>('shopOrder', (company) =>
  (
    [
      [WAITING, 0, ['111', '121']],
      [UNDERWAY, 1, ['211', '221']],
      [DONE, 6, ['141']],
      [DONE, 34, ['311', '321', '211']],
      [CLOSED, 12, ['133']],
      [WAITING, 0, ['131', '132'], '10001'],
    ] as const
  ).map(([orderStatus, days, products, buyer = '20418'], place) => {
    // The extra hour keeps an order of 0 days from being placed at this very moment.
    const time = dayjs().subtract(days, 'day').subtract(1, 'hour').format('YYYY-MM-DD HH:mm:ss');
    // The ids come from positions on the shelves and must exist there. The quantity follows the
    // place in the list: one of the first article, two of the second.
    const wares = products.map((id) => goods(company).find(({ productId }) => productId === id)!);
    return {
      id: buyer === '10001' ? SAMPLE : randomUUID(),
      buyer: company.guidOf(buyer),
      orderCode: codeOf(time, String(180 + place)),
      orderStatus,
      orderTime: time,
      detailedAddress: '江苏省苏州市太仓市启衡精密 二厂宿舍 3 栋 412',
      lines: wares.map((each, index) => lineOf(each, index + 1)),
    };
  }),
);

const summary = ({ id, orderCode, orderStatus, orderTime, lines }: Order) => ({
  orderId: id,
  orderCode,
  orderStatus,
  orderStatusName: statusNames[orderStatus],
  orderTime,
  detailBaseInfos: lines,
});
const detail = (order: Order) => {
  // The same lines go by another name here: `detailBaseInfos` in lists, `details` in a single
  // order.
  const { detailBaseInfos, ...rest } = summary(order);
  return {
    ...rest,
    details: detailBaseInfos,
    crmCustomerName: supplier.crmCustomerName,
    reciveGoodsTypeName: '送货上门',
    detailedAddress: order.detailedAddress,
  };
};

const signsFor = (me: Person) => may(me, 'SMScanCodeConfirmReceipt');
const orderOf = ({ company }: Call, id: string) => shopOrders(company).find(id) ?? refuse('没有找到这个订单');
const ownOrder = (call: Call, id: string) => {
  const order = orderOf(call, id);
  allow(order.buyer === call.me.userGuid, '这不是您的订单');
  return order;
};
/**
 * Only open orders can be cancelled or finished. This also keeps a second cancellation from
 * returning the same goods to stock twice.
 */
const isOpen = ({ orderStatus }: Order) => orderStatus === WAITING || orderStatus === UNDERWAY;

main.get('/api/ProductCategory/GetProductCategoryList', '', () => categories);
main.get('/api/Product/GetProductList', 'ProductCategoryOne ProductCategoryTwo', (call) =>
  goods(call.company)
    .filter(({ category }) => category === call.args.ProductCategoryTwo)
    .map(({ stock, category, ...product }) => ({
      ...product,
      shoppingCartQty: cartOf(call).find((entry) => isSame(entry, product))?.qty ?? 0,
    })),
);

main.get('/api/ShoppingCart/GetShoppingCartInfo', '', (call) =>
  cartOf(call).map((entry) => {
    // Takes `stock` and `category` out of the answer. Price and name come from the goods as they
    // are now, since the entry holds only ids and a quantity.
    const { stock, category, ...product } = goodsOf(call.company, entry);
    return { ...product, qty: entry.qty };
  }),
);
main.post('/api/ShoppingCart/UpdateShoppingCart', 'productId crmCustomerId qty', (call) => {
  const { productId, crmCustomerId, qty } = call.args;
  const { stock, productName } = goodsOf(call.company, { productId, crmCustomerId });
  if (!Number.isInteger(qty) || qty < 1 || qty > 999) refuse('数量应在 1 到 999 之间');
  // Only a check: others can still buy the goods before this cart is ordered, which is why
  // `CreateOrder` looks at the stock again.
  if (qty > stock) refuse(stock ? `${productName}只剩 ${stock} 份` : `${productName}已售完`);
  const cart = cartOf(call);
  const entry = cart.find((each) => isSame(each, call.args as Entry));
  // The quantity replaces the old one and isn't added to it: 2 in the cart and 5 in the call make
  // 5.
  if (entry) entry.qty = qty;
  else cart.push({ productId, crmCustomerId, qty });
  return null;
});
main.post('/api/ShoppingCart/DeleteShoppingCart', 'ProductId CrmCustomerId', (call) => {
  const { ProductId: productId, CrmCustomerId: crmCustomerId } = call.args;
  const cart = cartOf(call);
  const place = cart.findIndex((each) => isSame(each, { productId, crmCustomerId }));
  // Deleting something that isn't in the cart is no error.
  if (place >= 0) cart.splice(place, 1);
  return null;
});

main.post('/api/ProductOrder/CreateOrder', 'details', (call) => {
  const { company, me, args } = call;
  const cart = cartOf(call);
  // All lines are checked before anything is changed. The client sends the price it showed, so
  // that nobody buys at a price that has changed in the meantime.
  const wanted = (args.details as { productId: string; qty: number; PresentPrice: number }[]).map((line) => {
    const entry = cart.find(({ productId }) => productId === line.productId) ?? refuse('购物车已经改变，请重新确认');
    const product = goodsOf(company, entry);
    if (!Number.isInteger(line.qty) || line.qty < 1) refuse('数量不正确');
    if (line.qty > product.stock)
      refuse(product.stock ? `${product.productName}只剩 ${product.stock} 份` : `${product.productName}已售完`);
    if (Number(line.PresentPrice) !== product.productPresentPrice)
      refuse(`${product.productName}的价格已变为 ¥${product.productPresentPrice}，请重新确认`);
    return { product, qty: line.qty };
  });
  if (!wanted.length) refuse('请选择商品');
  // Stock is checked line by line. With 8 in stock, two lines of 5 would each pass but together
  // take 10, so an article may appear only once.
  if (new Set(wanted.map(({ product }) => product)).size < wanted.length) refuse('同一件商品只能有一行');
  const orderTime = dayjs().format('YYYY-MM-DD HH:mm:ss');
  // Put at the front, so that the newest order leads the buyer's list.
  shopOrders(company).all.unshift({
    id: randomUUID(),
    buyer: me.userGuid,
    orderCode: codeOf(orderTime, company.nextId()),
    orderStatus: WAITING,
    orderTime,
    detailedAddress: addressText(defaultAddress(call)),
    lines: wanted.map(({ product, qty }) => lineOf(product, qty)),
  });
  for (const { product, qty } of wanted) product.stock -= qty;
  // The entry goes as a whole, even if less was ordered than the cart held. It was found above and
  // each article occurs once, so there is always a place to remove.
  for (const { product } of wanted)
    cart.splice(
      cart.findIndex((entry) => isSame(entry, product)),
      1,
    );
  return null;
});

main.get('/api/ProductOrder/GetAllOrderBaseInfo', 'page rows', ({ company, me, args }) => {
  // Compared with undefined and not tested for truth, because the status of waiting orders is 0.
  const wanted = args.OrderStatus === undefined ? undefined : Number(args.OrderStatus);
  const own = shopOrders(company).all.filter(
    ({ buyer, orderStatus }) => buyer === me.userGuid && (wanted === undefined || wanted === orderStatus),
  );
  const { rows, total } = pageOf(own, args);
  return { rows: rows.map(summary), total };
});
main.get('/api/ProductOrder/GetOrderDetails', 'orderId', (call) => detail(ownOrder(call, call.args.orderId)));
main.get('/api/ProductOrder/GetOrderDetailsForSignFor', 'orderId', (call) => {
  // Here the permission replaces ownership: whoever signs for goods isn't the buyer as a rule.
  allow(signsFor(call.me));
  return detail(orderOf(call, call.args.orderId));
});

main.post('/api/ProductOrder/CancelOrder', 'OrderId', (call) => {
  const order = ownOrder(call, call.args.OrderId);
  if (!isOpen(order)) refuse(`订单${statusNames[order.orderStatus]}，不能取消`);
  Object.assign(order, { orderStatus: CLOSED, reason: call.args.reason });
  // Order lines keep no supplier, so goods are matched by `productId` alone. Lines whose article
  // is no longer sold are passed over.
  for (const { productId, qty } of order.lines)
    for (const product of goods(call.company)) if (product.productId === productId) product.stock += qty;
  return null;
});
main.post('/api/ProductOrder/FinishOrder', 'OrderId', (call) => {
  const order = signsFor(call.me) ? orderOf(call, call.args.OrderId) : ownOrder(call, call.args.OrderId);
  if (!isOpen(order)) refuse(`订单${statusNames[order.orderStatus]}，不能签收`);
  order.orderStatus = DONE;
  // Buyers who confirm their own order need no message about it.
  if (order.buyer !== call.me.userGuid)
    tell(call.company, order.buyer, '超市订单已签收', `订单 ${order.orderCode} 已由${call.me.realName}确认送达。`);
  return null;
});
