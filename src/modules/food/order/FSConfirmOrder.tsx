/*
 * Confirms the order in the screen's params, without asking for a canteen.
 */
import { useScreen } from '@/navigation/useScreen';
import { ConfirmOrder } from './ConfirmOrder';

export default function FSConfirmOrder() {
  const { params } = useScreen<'FSConfirmOrder'>();
  return <ConfirmOrder order={params} />;
}
