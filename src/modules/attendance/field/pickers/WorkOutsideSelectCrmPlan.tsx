import dayjs from 'dayjs';
import { KQApiService } from '@/api/KQApiService';
import type { CrmPlan } from '@/api/signInTypes';
import type { Filter } from '@/components/list/filter';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';

type Days = { days: [start: string, end: string] };

const filter = (): Filter<Days> => ({
  fields: [{ name: 'days', label: '日期', kind: 'dateRange', required: true }],
  start: { days: [DateUtils.format(dayjs().subtract(7, 'day')), DateUtils.format(dayjs())] },
});

/** Choosing a visit that the CRM has planned, at first one of the last seven days. */
export default function WorkOutsideSelectCrmPlan() {
  return (
    <PickScreen<CrmPlan, Days>
      load={({ search, days: [startDate, endDate] = ['', ''] }) =>
        KQApiService.ListCRMCustomerTaskInfos({ search, startDate, endDate })
      }
      search={{ placeholder: '搜索计划名称' }}
      filter={filter()}
      rowKey={({ id }) => id}
      text={({ title }) => title}
      chosen={useScreen<'WorkOutsideSelectCrmPlan'>().params.selectedCustomerItem}
      onPick={useAnswer<'WorkOutsideSelectCrmPlan'>()}
    />
  );
}
