/*
 * Builds the shop's four entries for the 'site' menu. Their names are route names from routes.ts,
 * so both must change together.
 */
import { MapPinHouse, PackageCheck, ReceiptText, ShoppingCart } from 'lucide-react';
import { menu } from '@/menus/model';

export const smMenu = menu('site', [
  { name: 'SMProductCatalogueList', text: '超市购物', icon: ShoppingCart },
  { name: 'SMProductOrdersList', text: '我的订单', icon: ReceiptText },
  { name: 'SMScanCodeConfirmReceipt', text: '扫码签收', icon: PackageCheck },
  { name: 'SMShippingAddressList', text: '收货地址', icon: MapPinHouse },
]);
