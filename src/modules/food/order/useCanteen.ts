import { useState } from 'react';
import { useAsk } from '@/navigation/answers';
import type { HeaderButton } from '@/navigation/useScreen';
import type { Canteen } from '../public';

/** The canteen where one orders, and the button that leads to another one. */
export function useCanteen(first?: Canteen | null) {
  const [canteen, setCanteen] = useState(first ?? null);
  const ask = useAsk('FSCanteenList', (next) => next && setCanteen(next));
  const button: HeaderButton = { label: '切换地点', onPress: () => ask({ selectedCanteenItem: canteen }) };
  return { canteen, button };
}
