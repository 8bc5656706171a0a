import { ApiException } from '@/api/ApiException';
import { useSayOnPage } from '@/components/useSayOnPage';
import { useSureSend } from '@/components/useSureSend';
import { emit } from '@/events/bus';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { ORDERS_SENT } from '../events';

/** Sends an order and closes the screen. `unsure`: no answer came, which the page says in place of a toast. */
export function useSendOrder() {
  const { back } = useScreen();
  const { unsure, send } = useSureSend();
  const sayOnPage = useSayOnPage();
  return {
    unsure,
    /** True once the order stands. */
    async sendOrder(request: () => Promise<unknown>) {
      const fate = await send(() =>
        request().catch((error) => {
          if (error instanceof ApiException && error.mayHaveArrived) sayOnPage(error);
          throw error;
        }),
      );
      if (fate === 'lost') return false;
      // The order may be there: menus look, and the home, since the user may eat it.
      emit(ORDERS_SENT);
      if (fate === 'unsure') return false;
      ToastUtils.success(translate('food.pay_for_success'));
      back();
      return true;
    },
  };
}
