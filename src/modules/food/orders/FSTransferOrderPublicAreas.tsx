/*
 * Lists the orders on offer, ten to a page, and gives each card one deed: withdrawing an offer of
 * one's own or taking over somebody else's. Both deeds put a question first and then send the id
 * of the offer. The list hands `deed` to each row, which turns either of them into the handler of
 * its button.
 */
import { userUtil } from '@/api/session';
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import type { RowDeed } from '@/components/list/tab';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import type { Deed } from '@/components/useDeed';
import { Yuan, yuan } from '@/components/Yuan';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { OrderedDishes } from '../DishLine';
import { MealOrderApi, type TransferOffer } from './api';

/**
 * The question names the price from the row as it was loaded. An offer that has become dearer
 * since is shown again instead of bought, which the ordering tests check.
 */
const takeOver: Deed<TransferOffer> = {
  asks: ({ salePrice }) =>
    ask('转入这份订单？', {
      fact: `转单价 ${yuan(salePrice)}。转入之后您将无法原路退回，您需自行转出。`,
      yes: '确认转入',
      no: '先不转入',
    }),
  send: ({ id }) => MealOrderApi.BuyTransOrder({ id }),
  toast: '转入成功',
};

const withdraw: Deed<TransferOffer> = {
  asks: () =>
    ask('取消转单？', {
      fact: '是否取消订单转出，取消之后如需转出，还可在「我的订餐」页面操作',
      yes: '取消转单',
      no: '继续转单',
    }),
  send: ({ id }) => MealOrderApi.CancelTransOrder({ id }),
  toast: '取消转单成功',
};

/** Orders that their owners can't eat: others take them over. */
export default function FSTransferOrderPublicAreas() {
  // Without a client the request has no `ClientId` at all, rather than an empty one.
  const { client } = useScreen<'FSTransferOrderPublicAreas'>().params;
  return (
    <ListScreen<TransferOffer>
      size={10}
      load={(_, page, size) => MealOrderApi.GetTransOrderPagedList(client ? { ClientId: client.id } : {}, page, size)}
      rowKey={({ id }) => id}
      row={(offer, deed) => <OfferCard offer={offer} deed={deed} />}
      empty={<EmptyView title="没有人转单" text="同事转出的订单会显示在这里" />}
    />
  );
}

const OfferCard = ({ offer, deed }: { offer: TransferOffer; deed: RowDeed<TransferOffer> }) => {
  // Empty parts are left out of title and note, so that no stray space or dot remains.
  const { ownerId, ownerName, mealName, mealDate, canteenName, salePrice, details } = offer;
  // Decides which button the card gets, so that one's own order can't be taken over. Without a
  // user no offer counts as one's own.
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
          <NorBtn text="取消转单" look="plain" onPress={deed(withdraw)} />
        ) : (
          <NorBtn text="转入" look="plain" onPress={deed(takeOver)} />
        )}
      </div>
    </Card>
  );
};
