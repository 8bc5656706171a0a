import { KQApiService } from '@/api/KQApiService';
import { push } from '@/navigation/NavigationService';
import { VisitList } from './VisitList';

/** Everybody's contacts with customers, to read. */
export default function KQAllCustomerVisitorsList() {
  return (
    <VisitList
      byWriter
      load={() => KQApiService.GetCustomerInfoList({ StartTime: null, EndTime: null })}
      onPress={(item) => void push('KQCustomerVisitorsDetail', { item, title: item.createUserName })}
    />
  );
}
