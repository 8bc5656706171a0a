import dayjs from 'dayjs';
import { PaySheets, PGApiService } from '@/modules/taskDispatch/public';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { OwnersMark, Unlocked } from '../Unlocked';

/** The pay sheets that come from the works. */
export default function KQSalaryCheck() {
  const { item = 1 } = useScreen<'KQSalaryCheck'>().params;
  return (
    <Unlocked>
      <PaySheets
        service={PGApiService}
        firstMonth={dayjs().subtract(item, 'month').format('YYYY-MM')}
        title={(month) => `${DateUtils.valueWords(month)}的工资条`}
      />
      <OwnersMark />
    </Unlocked>
  );
}
