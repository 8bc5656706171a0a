import dayjs from 'dayjs';
import { useState } from 'react';
import { ChosenKey } from '@/components/ChosenKey';
import { Facts } from '@/components/FormRow';
import { ListScreen } from '@/components/list/ListScreen';
import { pickDay } from '@/components/overlay/dialogs';
import { RecordCard } from '@/components/RecordCard';
import { push } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { DCApiService, type TicketBatch } from '../api';

/** Good for one meal of one day. */
const REGULAR = 0;

/** The tickets that take effect on a day, batch by batch. */
export default function FSVelkorMealTicketRecordList() {
  const today = dayjs().format('YYYY-MM-DD');
  const [day, setDay] = useState(today);
  const chooseDay = async () => setDay((await pickDay({ value: day })) ?? day);
  return (
    <ListScreen<TicketBatch>
      load={async () => (await DCApiService.GetAllCouponMain({ departmentId: null, assignDay: day }))?.rows}
      deps={[day]}
      reloadOnFocus
      rowKey={({ id }) => id}
      row={(batch) => <BatchCard batch={batch} />}
      top={<ChosenKey text={`生效时间：${day === today ? translate('food.today_record') : day}`} onPress={chooseDay} />}
    />
  );
}

const BatchCard = ({ batch }: { batch: TicketBatch }) => {
  const isRegular = batch.couponType === REGULAR;
  return (
    <RecordCard
      title={batch.memo}
      status={isRegular ? ['running', '常规餐券'] : ['done', '自由餐券']}
      text={
        <Facts
          rows={[
            ['创建人', batch.createUserName],
            ['部门', batch.depTitle],
            isRegular && ['指定用餐餐次', batch.mealStr],
            ['打印数量', batch.count],
            ['未使用数量', batch.unclaimedCount],
            ['备注', batch.backMemo],
          ]}
        />
      }
      onPress={() => push('FSVelkorMealTicketDetail', { couponMainId: batch.id })}
    />
  );
};
