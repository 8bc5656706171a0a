import { EmptyView } from '@/components/EmptyView';
import type { Field } from '@/components/form/fields';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useLastDays } from '@/components/useLastDays';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { type CrmPlan, FieldSignApi } from '../api';

type Days = { days: [start: string, end: string] };

const fields: Field<Days>[] = [{ name: 'days', label: '日期', kind: 'dateRange', required: true }];

/** Choosing a visit that the CRM has planned, at first one of the last seven days. */
export default function WorkOutsideSelectCrmPlan() {
  return (
    <PickScreen<CrmPlan, Days>
      load={({ search, days: [startDate, endDate] = ['', ''] }) =>
        // A day alone means its midnight: the plans of the last one would be missing.
        FieldSignApi.ListCRMCustomerTaskInfos({ search, startDate, endDate: `${endDate} 23:59:59` })
      }
      search={{ placeholder: '搜索计划名称' }}
      filter={{ fields, start: { days: useLastDays(7) } }}
      empty={<EmptyView title="这几天没有计划" text="没有计划的外勤，请返回切换到任务模式。" />}
      rowKey={({ id }) => id}
      text={({ title }) => title}
      note={({ customerName, date }) => [customerName, date && DateUtils.dayWords(date)].filter(Boolean).join(' · ')}
      chosen={useScreen<'WorkOutsideSelectCrmPlan'>().params.selectedCustomerItem}
      onPick={useAnswer<'WorkOutsideSelectCrmPlan'>()}
    />
  );
}
