import { useScreen } from '@/navigation/useScreen';
import { ConfirmOrder } from './ConfirmOrder';

/** The canteen was chosen before the dishes. */
export default function FSConfirmOrderMultiCanteenForVornak() {
  const { params } = useScreen<'FSConfirmOrderMultiCanteenForVornak'>();
  return <ConfirmOrder order={params} place={{ canteen: params.selectedCanteenItem }} />;
}
