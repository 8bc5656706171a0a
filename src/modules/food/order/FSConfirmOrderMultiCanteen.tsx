import { useState } from 'react';
import { choose } from '@/components/overlay/dialogs';
import { useLoad } from '@/components/useLoad';
import { useScreen } from '@/navigation/useScreen';
import { canteensInUse } from '../canteens/canteensInUse';
import { type Canteen, selectedCanteen } from '../public';
import { ConfirmOrder } from './ConfirmOrder';

/** The canteen of the last visit, if it is still in use; otherwise the first one. */
const usual = async () => {
  const canteens = await canteensInUse();
  const last = await selectedCanteen.load();
  return canteens.find(({ id }) => id === last?.id) ?? canteens[0];
};

/** The canteen is chosen with the order. */
export default function FSConfirmOrderMultiCanteen() {
  const { params } = useScreen<'FSConfirmOrderMultiCanteen'>();
  const { data: first, loading } = useLoad(usual);
  const [picked, setPicked] = useState<Canteen>();
  const canteen = picked ?? first;
  const pick = async () => {
    const options = async () =>
      (await canteensInUse()).map((each) => ({
        text: each.name,
        // The current one is marked.
        value: each.id === canteen?.id ? canteen : each,
      }));
    const next = await choose(options, '就餐地点', { value: canteen });
    if (!next) return;
    setPicked(next);
    await selectedCanteen.save(next);
  };
  return <ConfirmOrder order={params} place={{ canteen, loading: loading && !picked, onPick: pick }} />;
}
