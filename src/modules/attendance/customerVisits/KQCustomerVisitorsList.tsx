/*
 * Looks up the signed-in person before each load and asks for that Id only. Passing isMySelf on is
 * what makes the detail page offer editing.
 */
import { me } from '@/api/me';
import { EmptyView } from '@/components/EmptyView';
import { push } from '@/navigation/NavigationService';
import { CustomerVisitApi } from './api';
import { VisitList } from './VisitList';

/** One's own contacts with customers. */
export default function KQCustomerVisitorsList() {
  return (
    <VisitList
      load={async () => {
        const { userGuid: Id } = await me();
        return CustomerVisitApi.GetCustomerInfoList({ Id, StartTime: null, EndTime: null });
      }}
      empty={<EmptyView title="还没有拜访记录" text="登记的客户拜访会出现在这里。" />}
      onPress={(item) => void push('KQCustomerVisitorsDetail', { item, isMySelf: true })}
    />
  );
}
