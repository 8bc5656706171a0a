/*
 * Pages through the user's pay slip months ten at a time and draws each as a card with its month,
 * its pay after tax and whether it is confirmed. A press hands on only what keyOf picks, so
 * neither the pay nor the confirmation travels in the screen's parameters. Where figureIn yields
 * nothing, the card gets NaN instead of a zero that would look like real pay.
 */
import { CalendarDays } from 'lucide-react';
import { ListScreen } from '@/components/list/ListScreen';
import { RecordCard } from '@/components/RecordCard';
import { OwnersMark, Unlocked } from '@/components/signIn/Unlocked';
import { Tile } from '@/components/Tile';
import { push } from '@/navigation/NavigationService';
import { figureIn } from '@/utils/figure';
import { SalaryApiService } from '../api';
import { isConfirmed, keyOf, monthOf, type PaySlipMonth } from './slip';

/** The months for which there is a pay slip, the newest first. */
export default function PaySlipHistoryList() {
  return (
    <Unlocked>
      <ListScreen<PaySlipMonth>
        load={(_, page, size) => SalaryApiService.getMySalaryMonthDetails({}, page, size)}
        size={10}
        rowKey={({ id }) => id}
        row={(item) => (
          <RecordCard
            sign={<Tile icon={CalendarDays} hue="people" />}
            title={monthOf(item)}
            amount={figureIn(item.salaryAfterTax) ?? Number.NaN}
            text="实发金额"
            status={isConfirmed(item) ? ['withdrawn', '已确认'] : ['waiting', '待确认']}
            onPress={() => push('PaySlipConfirmation', { item: keyOf(item) })}
          />
        )}
        empty="该年份暂无工资条记录"
      />
      <OwnersMark />
    </Unlocked>
  );
}
