/*
 * Opens the canteen choice with the one from the route's parameters marked, and answers the caller
 * with the saved canteen.
 */
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { CanteenChoice } from './CanteenChoice';

/** Answers the chosen canteen. */
export default function FSCanteenList() {
  const { params } = useScreen<'FSCanteenList'>();
  return <CanteenChoice selected={params.selectedCanteenItem} onSave={useAnswer<'FSCanteenList'>()} />;
}
