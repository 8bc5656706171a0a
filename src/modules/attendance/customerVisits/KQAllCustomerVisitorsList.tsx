/*
 * Requests the contacts without an Id and opens one without isMySelf, so the detail page shows the
 * writer's name and no edit button.
 */
import { push } from '@/navigation/NavigationService';
import { CustomerVisitApi } from './api';
import { VisitList } from './VisitList';

/** Everybody's contacts with customers, to read. */
export default function KQAllCustomerVisitorsList() {
  return (
    <VisitList
      byWriter
      load={() => CustomerVisitApi.GetCustomerInfoList({ StartTime: null, EndTime: null })}
      onPress={(item) => void push('KQCustomerVisitorsDetail', { item, title: item.createUserName })}
    />
  );
}
