/*
 * Declares the shop's screens with their titles and the params that push must give them. The
 * screens are imported inside functions, so a screen's code is loaded when it is first asked for.
 * The names are the keys that the menu and the push calls use.
 */
import { route } from '@/navigation/route';
import type { OrderRow, ReceivingAddress } from './api';

/**
 * Shared by the examples of the two screens that open a single order.
 */
const sampleOrder = '6f1c1f0e-5d0b-4f0e-9a53-0f4b7c1d2e90';

/** The company's shop. */
export const routes = {
  SMProductCatalogueList: route({ title: '超市购物', screen: () => import('./buy/SMProductCatalogueList') }),
  SMProductCatalogueBuyDetail: route({ title: '确认订单', screen: () => import('./buy/SMProductCatalogueBuyDetail') }),

  /** `index` -1 opens the first tab. */
  SMProductOrdersList: route<{ index?: number } | undefined>({
    title: '我的订单',
    screen: () => import('./orders/SMProductOrdersList'),
  }),
  SMProductOrderDetail: route<{ item: Pick<OrderRow, 'orderId' | 'orderStatus' | 'orderStatusName'> }>({
    title: '订单详情',
    // The example gives an id alone, so the screen has to work without the row's state.
    screen: () => import('./orders/SMProductOrderDetail'),
    example: { item: { orderId: sampleOrder } },
  }),
  SMScanCodeConfirmReceipt: route({
    title: '扫码签收',
    header: false,
    screen: () => import('./orders/SMScanCodeConfirmReceipt'),
  }),
  SMProductOrderConfirmReceiptDetail: route<{ orderId: string }>({
    title: '确认签收',
    // Takes a bare id instead of a row, because a scanned code tells nothing else.
    screen: () => import('./orders/SMProductOrderConfirmReceiptDetail'),
    example: { orderId: sampleOrder },
  }),

  SMShippingAddressList: route<{ type?: number } | undefined, ReceivingAddress>({
    title: '收货地址',
    screen: () => import('./addresses/SMShippingAddressList'),
  }),
  SMShippingAddressCreate: route<{ item?: ReceivingAddress } | undefined>({
    title: '新增收货地址',
    screen: () => import('./addresses/SMShippingAddressCreate'),
  }),
};
