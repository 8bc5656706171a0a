/*
 * Shows the cart for a last look and places the order. Pressing the key first compares the page
 * with the server's cart, then sends what the server holds, then leaves the page. If the
 * comparison or the order fails, the person stays here.
 */
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { Missing } from '@/components/Missing';
import { NorBtn } from '@/components/NorBtn';
import { BarSum, Page } from '@/components/Page';
import { Yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { asItCame } from '@/utils/normalized';
import { ToastUtils } from '@/utils/toast';
import { SMApiService } from '../api';
import { useCart } from './useCart';
import { CartRows } from './WareRow';

/** The whole cart once more, and the key that orders it. */
export default function SMProductCatalogueBuyDetail() {
  const { back } = useScreen();
  const cart = useCart();
  const { entries, count, total, loaded } = cart;
  const order = async () => {
    // The key is disabled only until the cart has loaded, so an empty cart can still be pressed
    // and is answered here.
    if (!entries.length) return ToastUtils.info('请选择商品');
    // An order whose answer was lost may have emptied the cart, and prices change.
    const wares = await cart.asRead();
    // Built from what `asRead` returned, not from `entries`, which belongs to the render in which
    // the key was pressed. The price is renamed to what the request expects.
    const details = wares.map((ware) => {
      const { productId, qty, productName, productSpec, productUnit, productPresentPrice } = asItCame(ware);
      return { productId, qty, productName, productSpec, productUnit, PresentPrice: productPresentPrice };
    });
    try {
      await SMApiService.CreateOrderProductOrder({ details });
    } catch (error) {
      // A price or the stock may have changed: the page shows it.
      void loaded.reload();
      // Thrown on, so that neither the success message nor the way back below is reached.
      throw error;
    }
    ToastUtils.success('预定成功');
    back();
  };
  // `total` counts cents and is divided for display: 1250 reads as 12.5 yuan. The heading gives
  // lines and pieces separately, so two products with counts 2 and 3 are 2 种 and 5 件.
  return (
    <Page
      footer={
        <>
          <BarSum value={<Yuan value={total / 100} className="type-22" />} note={`共 ${count} 件`} />
          <NorBtn text="确认下单" btnDisabled={!loaded.data} onPress={order} className="min-h-12 flex-1 basis-[7em]" />
        </>
      }
    >
      {entries.length ? (
        <Card title="商品" note={`${entries.length} 种 · ${count} 件`} className="pt-4 *:first:px-4">
          <CartRows {...cart} />
        </Card>
      ) : (
        <Missing
          of={loaded}
          place="page"
          empty={
            <EmptyView title="购物车是空的">
              <NorBtn look="plain" text="查看我的订单" opens={() => push('SMProductOrdersList')} />
            </EmptyView>
          }
        />
      )}
    </Page>
  );
}
