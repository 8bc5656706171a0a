/*
 * Shows the pay sheets of the month that lies `item` months back, one if no number is given, under
 * that month's title.
 */
import { PaySheets, PGApiService } from '@/modules/taskDispatch/public';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';

/** The pay sheets that come from the works. */
export default function KQSalaryCheck() {
  const { item = 1 } = useScreen<'KQSalaryCheck'>().params;
  return (
    <PaySheets service={PGApiService} monthsAgo={item} title={(month) => `${DateUtils.valueWords(month)}的工资条`} />
  );
}
