import { userUtil } from '@/api/session';
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { Yuan, yuan } from '@/components/Yuan';
import { AppEventNames } from '@/events/app';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { ToastUtils } from '@/utils/toast';
import { OrderedDishes } from '../DishLine';
import { OrderApi, type TransferOffer } from './api';
import { ordersChanged } from './orderActions';

/** The same order may be withdrawn and offered again at another price. */
async function takeOver({ id, salePrice }: TransferOffer, asRead: () => Promise<void>) {
  const fact = `转单价 ${yuan(salePrice)}。转入之后您将无法原路退回，您需自行转出。`;
  if (!(await ask('转入这份订单？', { fact, yes: '确认转入', no: '先不转入' }))) return;
  await asRead();
  await OrderApi.BuyTransOrder({ id }).finally(ordersChanged);
  ToastUtils.success('转入成功', 1);
}

async function withdraw({ id }: TransferOffer, asRead: () => Promise<void>) {
  const fact = '是否取消订单转出，取消之后如需转出，还可在「我的订餐」页面操作';
  if (!(await ask('取消转单？', { fact, yes: '取消转单', no: '继续转单' }))) return;
  await asRead();
  await OrderApi.CancelTransOrder({ id }).finally(ordersChanged);
  ToastUtils.success('取消转单成功', 1);
}

/** Orders that their owners can't eat: others take them over. */
export default function FSTransferOrderPublicAreas() {
  const { client } = useScreen<'FSTransferOrderPublicAreas'>().params;
  return (
    <ListScreen<TransferOffer>
      size={10}
      load={(_, page, size) => OrderApi.GetTransOrderPagedList(client ? { ClientId: client.id } : {}, page, size)}
      rowKey={({ id }) => id}
      row={(offer, _, asRead) => <OfferCard offer={offer} asRead={asRead} />}
      events={[AppEventNames.ORDER_HOME_FOOD_REFRESH, AppEventNames.CATCH_UP]}
      empty={<EmptyView title="没有人转单" text="同事转出的订单会显示在这里" />}
    />
  );
}

const OfferCard = ({ offer, asRead }: { offer: TransferOffer; asRead: () => Promise<void> }) => {
  const { ownerId, ownerName, mealName, mealDate, canteenName, salePrice, details } = offer;
  const isOwn = ownerId === userUtil.getUser()?.userGuid;
  return (
    <Card
      title={[mealDate && DateUtils.dayWords(mealDate), mealName].filter(Boolean).join(' ')}
      note={[isOwn ? '我转出的' : ownerName, canteenName].filter(Boolean).join(' · ')}
    >
      <OrderedDishes details={details} />
      <div className="mt-1 flex flex-wrap items-center justify-end gap-2">
        <span className="type-13 mr-auto text-soft">
          转单价 <Yuan value={salePrice} className="type-17 text-ink" />
        </span>
        {isOwn ? (
          <NorBtn text="取消转单" look="plain" onPress={() => withdraw(offer, asRead)} />
        ) : (
          <NorBtn text="转入" look="plain" onPress={() => takeOver(offer, asRead)} />
        )}
      </div>
    </Card>
  );
};
