/*
 * Lists the purchase sheets of one day, where a sheet can be opened or, by a swipe, voided. The
 * chosen day is the state behind it all: it goes into the request and into `deps`, so picking
 * another day loads again. A pressed row hands its whole sheet to the detail screen, which relies
 * on getting it.
 */
import { ReceiptText } from 'lucide-react';
import { ChosenKey } from '@/components/ChosenKey';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { ask, pickDay } from '@/components/overlay/dialogs';
import { RecordCard } from '@/components/RecordCard';
import { SwipeableRow } from '@/components/SwipeableRow';
import { Tile } from '@/components/Tile';
import type { Deed } from '@/components/useDeed';
import { useToday, useUntilChosen } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { instant } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import type { ReceivingSheet } from '../api';
import { PurchasingApi } from './api';

/**
 * Describes the deed without doing it; the row's `deed(voidSheet)` turns it into the press handler
 * for that row's sheet.
 */
const voidSheet: Deed<ReceivingSheet> = {
  asks: () =>
    ask('作废这张采购单', {
      fact: '是否作废采购记录，一旦作废您将无法恢复此条记录，只能重新添加新的采购记录！',
      yes: '作废',
      no: '先不作废',
      danger: true,
    }),
  send: ({ id }) => PurchasingApi.WasteReceivingSheet({ id }, { showLoading: false }),
  toast: '作废成功',
};

/** What was bought on a day. */
export default function FSFoodMaterialsBuyRecordsList() {
  const today = useToday();
  // The load appends a time to `day`. Noon lies twelve hours from either midnight, so a smaller
  // shift between time zones can't move the request to a neighbouring date. A picker closed
  // without a choice leaves `day` as it was.
  const [day, setDay] = useUntilChosen(today);
  return (
    <ListScreen<ReceivingSheet>
      load={() => PurchasingApi.GetReceivingSheetPageListAsync({ date: instant(`${day} 12:00`) })}
      deps={[day]}
      rowKey={({ id }) => id}
      top={
        <div className="flex justify-end">
          <ChosenKey
            text={day === today ? translate('food.today_record') : DateUtils.dayWords(day)}
            onPress={async () => setDay((await pickDay({ value: day })) ?? day)}
          />
        </div>
      }
      empty={<EmptyView title="这一天没有采购" />}
      row={(sheet, deed) => (
        <SwipeableRow actions={[{ text: '作废', danger: true, onPress: deed(voidSheet) }]}>
          <RecordCard
            sign={<Tile icon={ReceiptText} hue="food" />}
            title={translate('food.purchase_order_of_day')}
            text={sheet.memo}
            who={sheet.handlerName}
            when={DateUtils.format(sheet.createTime, 'HH:mm')}
            onPress={() => {
              // The title carries the sheet's own day, and replaces the plain one that the detail
              // screen falls back to.
              const title = DateUtils.dayWords(sheet.createTime) + translate('food.purchase_order_of_day_title');
              void push('FSFoodMaterialsBuyRecordsDetail', { title, item: sheet });
            }}
          />
        </SwipeableRow>
      )}
    />
  );
}
