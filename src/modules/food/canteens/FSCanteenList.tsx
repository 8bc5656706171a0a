import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { selectedCanteen } from '../public';
import { CanteenChoice } from './CanteenChoice';

/** Answers the chosen canteen, and remembers it for the next visit. */
export default function FSCanteenList() {
  const { params } = useScreen<'FSCanteenList'>();
  const answer = useAnswer<'FSCanteenList'>();
  return (
    <CanteenChoice
      selected={params.selectedCanteenItem}
      onSave={(canteen) => {
        void selectedCanteen.save(canteen);
        answer(canteen);
      }}
    />
  );
}
