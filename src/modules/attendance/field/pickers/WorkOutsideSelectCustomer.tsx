import { KQApiService } from '@/api/KQApiService';
import type { AttendanceCustomer } from '@/api/signInTypes';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { PickOne } from './PickOne';

/** Choosing a customer; one that is missing can be added. */
export default function WorkOutsideSelectCustomer() {
  const { returnData, selectedCustomerItem, locationData } = useScreen<'WorkOutsideSelectCustomer'>().params;
  return (
    <PickOne<AttendanceCustomer>
      load={(Search) => KQApiService.ListAttendanceCustomerInfos({ Search }, { showLoading: false })}
      placeholder="搜索客户名称"
      rowKey={({ id }) => id}
      text={({ companyName }) => companyName}
      note={({ contactName, contactPhoneNumber }) => `${contactName ?? ''}${contactPhoneNumber ?? ''}`}
      chosen={selectedCustomerItem}
      returnData={returnData}
      button={{ label: '添加客户', onPress: () => void push('AddOrEditCustomerInfo', { locationData }) }}
    />
  );
}
