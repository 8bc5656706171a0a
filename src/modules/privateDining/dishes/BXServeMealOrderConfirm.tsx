/*
 * Shows the chosen dishes with their price and sends them for the booking. `useTerms` gets the
 * params and a way to load the menu again, and gives back the cart that is shown and sent. After a
 * successful send the screen emits `DISHES_SENT` and closes itself.
 */
import { NorBtn } from '@/components/NorBtn';
import { Page } from '@/components/Page';
import { Yuan } from '@/components/Yuan';
import { emit } from '@/events/bus';
import { CartCard, mealPrice, orderedFoods, useTerms } from '@/modules/food/public';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { told } from '@/utils/told';
import { BXApiService } from '../api';
import { DISHES_SENT } from '../events';
import { loadRoomMenu, sectionsOf } from './roomMenu';

/** The last look at the dishes for a booking. Sent again, they replace one another: nothing is ordered twice. */
export default function BXServeMealOrderConfirm() {
  const { params, back } = useScreen<'BXServeMealOrderConfirm'>();
  const { cateferiaOrderGuid, cafeteriaItem } = params;
  const { selectMap, ordered, asRead } = useTerms(params, async () => ({
    sections: sectionsOf(await loadRoomMenu(cafeteriaItem)),
  }));
  const payMoney = async () => {
    // The menu screen passes null here when the room has no booking, and there is then no order to
    // put the dishes on.
    if (!cateferiaOrderGuid) return void ToastUtils.show(told`请先预约${cafeteriaItem.name}，再点菜`);
    if (!selectMap.size) return void ToastUtils.show(translate('food.make_a_reservation'));
    // Awaited before the order is touched: if it rejects, nothing is sent.
    await asRead();
    await BXApiService.UpdateFoodCountCafeteriaOrder({
      cafeteriaOrderId: cateferiaOrderGuid,
      cafeteriaId: cafeteriaItem.id,
      cafeteriaOrderDetailInputDtos: orderedFoods(selectMap),
    });
    ToastUtils.success(translate('food.pay_for_success'));
    // Reached only once the server call has resolved. A failed send emits nothing and leaves this
    // screen open with its dishes.
    emit(DISHES_SENT);
    back();
  };
  // The sum is divided by 100 before it is shown, so a `mealPrice` of 2550 is passed on as 25.5.
  return (
    <Page
      footer={
        <>
          <span className="flex-1 basis-[7em] pl-1 leading-tight">
            <Yuan value={mealPrice(selectMap) / 100} className="type-22" />
            {ordered && <span className="type-13 block text-warm">已付的会抵扣</span>}
            <span className="type-13 block text-soft">请不要浪费哦～</span>
          </span>
          <NorBtn
            text={translate('food.to_pay_button')}
            onPress={payMoney}
            className="min-h-12 flex-[1.4] basis-[7em]"
          />
        </>
      }
    >
      <CartCard title={cafeteriaItem.name} selectMap={selectMap} ordered={ordered} />
    </Page>
  );
}
