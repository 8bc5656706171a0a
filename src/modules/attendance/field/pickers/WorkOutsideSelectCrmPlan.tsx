import dayjs from 'dayjs';
import { useState } from 'react';
import { KQApiService } from '@/api/KQApiService';
import type { CrmPlan } from '@/api/signInTypes';
import { pickDays } from '@/components/overlay/dialogs';
import { useScreen } from '@/navigation/useScreen';
import { DateUtils } from '@/utils/DateUtils';
import { PickOne } from './PickOne';

/** Choosing a visit that the CRM has planned, at first one of the last seven days. */
export default function WorkOutsideSelectCrmPlan() {
  const { returnData, selectedCustomerItem } = useScreen<'WorkOutsideSelectCrmPlan'>().params;
  const [days, setDays] = useState(() => [dayjs().subtract(7, 'day'), dayjs()].map((day) => DateUtils.format(day)));
  const [startDate = '', endDate = ''] = days;
  return (
    <PickOne<CrmPlan>
      load={(search) => KQApiService.ListCRMCustomerTaskInfos({ search, startDate, endDate }, { showLoading: false })}
      deps={[startDate, endDate]}
      placeholder="搜索计划名称"
      rowKey={({ id }) => id}
      text={({ title }) => title}
      chosen={selectedCustomerItem}
      returnData={returnData}
      button={{
        label: '日期筛选',
        onPress: async () => setDays((await pickDays({ title: '日期筛选', value: days })) ?? days),
      }}
    />
  );
}
