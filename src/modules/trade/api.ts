/*
 * Describes the records of the shop and binds its requests to their paths: categories and
 * products, the cart, delivery addresses and orders. Screens and the cart hook call `SMApiService`
 * and get typed answers back.
 */
import { client } from '@/api/client';

/**
 * The shop shows these as tabs and the details as sections below. Details may be null or missing,
 * which the shop treats like an empty category.
 */
export interface ProductCategory {
  id: string;
  name: string;
  productCategoryDetails?: { id: string; name: string }[] | null;
}

/** Product and supplier together name what is in the cart. */
export interface Ware {
  /**
   * `keyOf` joins this with `crmCustomerId`, so the same product from two suppliers makes two
   * lines in the cart.
   */
  productId: string;
  crmCustomerId: string;
  productName: string;
  productImgUrl?: string | null;
  /** In yuan, as a number or a decimal text. */
  productPresentPrice: number | string;
}
export interface Product extends Ware {
  /**
   * Stands in for the cart's own count until the cart has loaded, unless the product was pressed
   * meanwhile.
   */
  shoppingCartQty: number;
}
export interface CartEntry extends Ware {
  productSpec: string;
  productUnit: string;
  /**
   * The cart hook never sends 0 as a new count: it deletes the entry instead.
   */
  qty: number;
}

/**
 * The price goes by another name here than in the cart, so a cart entry cannot be passed on as it
 * is. The order page copies the fields one by one.
 */
interface OrderLine extends Pick<CartEntry, 'productId' | 'qty' | 'productName' | 'productSpec' | 'productUnit'> {
  PresentPrice: number | string;
}

/** Codes and names hold province, city and district, joined by "$". */
export interface ReceivingAddress {
  /**
   * Missing on a new address; creating and changing share one request.
   */
  id?: string;
  consignee: string;
  phoneNumber: string;
  /**
   * Runs parallel to `streetName`: the code at a position belongs to the name at the same
   * position. A city without districts fills the last level too, as in 广东省$东莞市$东莞市, so both texts
   * keep three parts.
   */
  areaCode: string;
  streetName: string;
  detailedAddress: string;
  isDefault: boolean;
}

export interface OrderedProduct {
  imgUrl?: string | null;
  productName: string;
  price: number | string;
  qty: number;
}
interface OrderBase {
  /** Also the content of the order's code. */
  orderId: string;
  orderCode: string;
  /** 0 waits for delivery, 1 is on its way, 2 completed, 3 closed. */
  orderStatus?: number;
  orderStatusName?: string;
}
/**
 * A row keeps its products in `detailBaseInfos`, while the full order has them in `details`. Both
 * may be null.
 */
export interface OrderRow extends OrderBase {
  detailBaseInfos?: OrderedProduct[] | null;
}
export interface Order extends OrderBase {
  details?: OrderedProduct[] | null;
  orderTime?: string | null;
  crmCustomerName?: string;
  reciveGoodsTypeName?: string;
  detailedAddress?: string;
}

/**
 * For `get`, `list` and `all` the type arguments name what is passed and what comes back;
 * `loadAll` names just the result, `post` and `postQuery` just what is passed.
 */
const { get, list, post, postQuery, all, loadAll } = client();

/**
 * Parameter names differ in case between requests, as with `productId` when the cart is updated
 * and `ProductId` when an entry is deleted. A call can take options as a second argument, which
 * the cart uses to send in the background.
 */
export const SMApiService = {
  /** The parts of a region, names by code. */
  getLocation: get<{ id: string }, Record<string, string> | null>('/api/System/Location'),

  GetProductCategoryList: loadAll<ProductCategory>('/api/ProductCategory/GetProductCategoryList'),
  GetProductList: all<{ ProductCategoryOne: string; ProductCategoryTwo: string }, Product>(
    '/api/Product/GetProductList',
  ),

  GetShoppingCartInfo: loadAll<CartEntry>('/api/ShoppingCart/GetShoppingCartInfo'),
  UpdateShoppingCart: post<{ productId: string; crmCustomerId: string; qty: number }>(
    '/api/ShoppingCart/UpdateShoppingCart',
  ),
  DeleteShoppingCart: postQuery<{ ProductId: string; CrmCustomerId: string }>('/api/ShoppingCart/DeleteShoppingCart'),

  GetReceivingAddressList: loadAll<ReceivingAddress>('/api/ReceivingAddress/GetReceivingAddressList'),
  CreateOrUpdateReceivingAddress: post<ReceivingAddress>('/api/ReceivingAddress/CreateOrUpdate'),
  DeleteReceivingAddress: postQuery<{ Id: string }>('/api/ReceivingAddress/DeleteReceivingAddress'),

  CreateOrderProductOrder: post<{ details: OrderLine[] }>('/api/ProductOrder/CreateOrder'),
  GetAllOrderBaseInfo: list<{ OrderStatus?: number }, OrderRow>('/api/ProductOrder/GetAllOrderBaseInfo'),
  GetOrderDetails: get<{ orderId: string }, Order | null>('/api/ProductOrder/GetOrderDetails'),
  GetOrderDetailsForSignFor: get<{ orderId: string }, Order | null>('/api/ProductOrder/GetOrderDetailsForSignFor'),
  CancelOrderProductOrder: postQuery<{ OrderId: string; reason?: string }>('/api/ProductOrder/CancelOrder'),
  FinishOrderProductOrder: postQuery<{ OrderId: string }>('/api/ProductOrder/FinishOrder'),
};
