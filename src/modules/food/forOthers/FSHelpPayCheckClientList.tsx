import { useScreen } from '@/navigation/useScreen';
import { ForOthersApi } from './api';
import { CheckPeople } from './CheckPeople';

/** Those who have agreed that the user orders for them. */
export default function FSHelpPayCheckClientList() {
  const { params } = useScreen<'FSHelpPayCheckClientList'>();
  return <CheckPeople params={params} load={() => ForOthersApi.GetMyBoundClient()} />;
}
