/*
 * Lists the ticket batches of one day and leads from each to its tickets. The day goes into the
 * request and into the key on top; picking another changes `deps`, which has the list loaded for
 * it.
 */
import { ChosenKey } from '@/components/ChosenKey';
import { FactLines } from '@/components/FormRow';
import { ListScreen } from '@/components/list/ListScreen';
import { pickDay } from '@/components/overlay/dialogs';
import { RecordCard } from '@/components/RecordCard';
import { useToday, useUntilChosen } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import { TicketApi, type TicketBatch } from './api';

/** Good for one meal of one day. */
const REGULAR = 0;

/** The tickets that take effect on a day, batch by batch. */
export default function FSVelkorMealTicketRecordList() {
  const today = useToday();
  // TicketForm opens this screen with the day its new tickets are for, which need not be today.
  const [day, setDay] = useUntilChosen(today, useScreen<'FSVelkorMealTicketRecordList'>().params.day);
  // If the picker answers null or undefined, the day stays as it was.
  const chooseDay = async () => setDay((await pickDay({ value: day })) ?? day);
  return (
    <ListScreen<TicketBatch>
      load={() => TicketApi.GetAllCouponMain({ departmentId: null, assignDay: day })}
      deps={[day]}
      empty="这一天没有生效的餐券"
      rowKey={({ id }) => id}
      row={(batch) => <BatchCard batch={batch} />}
      top={
        <ChosenKey
          text={`生效时间：${day === today ? translate('food.today_record') : DateUtils.dayWords(day)}`}
          onPress={chooseDay}
        />
      }
    />
  );
}

/**
 * The heading is the memo that stands on each ticket, while backMemo is a separate remark in the
 * rows below.
 */
const BatchCard = ({ batch }: { batch: TicketBatch }) => {
  // Decides the status and the meal row together: with couponType 0 the row names the meal, with
  // another type its entry is false instead of a pair.
  const isRegular = batch.couponType === REGULAR;
  return (
    <RecordCard
      title={batch.memo}
      status={isRegular ? ['running', '常规餐券'] : ['done', '自由餐券']}
      text={
        <span className="flex flex-wrap gap-x-4">
          <FactLines
            rows={[
              ['创建人', batch.createUserName],
              ['部门', batch.depTitle],
              isRegular && ['指定用餐餐次', batch.mealStr],
              ['打印数量', batch.count],
              ['未使用数量', batch.unclaimedCount],
              ['备注', batch.backMemo],
            ]}
          />
        </span>
      }
      onPress={() => push('FSVelkorMealTicketDetail', { couponMainId: batch.id })}
    />
  );
};
