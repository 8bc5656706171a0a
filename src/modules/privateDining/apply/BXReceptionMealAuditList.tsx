import { push } from '@/navigation/NavigationService';
import { BXApiService } from '../api';
import { ApplicationList } from './ApplicationList';

/** What others have applied for, as far as it has come to the user to decide. */
export default function BXReceptionMealAuditList() {
  return (
    <ApplicationList
      waiting="待审批"
      load={(status, page, size) => BXApiService.GetAuditCafeteriaApplication({ status }, page, size)}
      onOpen={(item) => push('BXReceptionMealAuditDetail', { item })}
      empty={{ title: '没有申请', text: '需要您审批的包厢申请会显示在这里' }}
    />
  );
}
