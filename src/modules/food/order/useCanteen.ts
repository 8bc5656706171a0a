import { usePersistedState } from '@/components/form/usePersistedState';
import { useAsk } from '@/navigation/answers';
import type { HeaderButton } from '@/navigation/useScreen';
import { type Canteen, selectedCanteen } from '../public';

/** The canteen where one orders, and the button that leads to another one. `visit` counts the canteens so far. */
export function useCanteen(first?: Canteen | null) {
  const [{ canteen, visit }, enter] = usePersistedState('canteen', { canteen: first ?? null, visit: 0 });
  const ask = useAsk('FSCanteenList', (next) => {
    enter({ canteen: next, visit: visit + 1 });
    // The next order begins there.
    void selectedCanteen.save(next);
  });
  const button: HeaderButton = { label: '切换地点', onPress: () => ask({ selectedCanteenItem: canteen }) };
  return { canteen, visit, button };
}
