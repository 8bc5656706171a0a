import { KQApiService } from '@/api/KQApiService';
import { signedInUser } from '@/api/session';
import { EmptyView } from '@/components/EmptyView';
import { navigate } from '@/navigation/NavigationService';
import { VisitList } from './VisitList';

/** One's own contacts with customers. */
export default function KQCustomerVisitorsList() {
  return (
    <VisitList
      load={async () => {
        const user = await signedInUser();
        const query = user && { Id: user.userGuid, StartTime: null, EndTime: null };
        return query && KQApiService.GetCustomerInfoList(query, { showLoading: false });
      }}
      empty={<EmptyView title="还没有拜访记录" text="登记的客户拜访会出现在这里。" />}
      onPress={(item) => void navigate('KQCustomerVisitorsDetail', { item, isMySelf: true })}
    />
  );
}
