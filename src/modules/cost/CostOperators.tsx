import { PickPeople } from '@/components/pickers/PickPeople';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { loadOperators } from './choices';

/** The colleagues whom the expense service knows. */
export default function CostOperators() {
  const { chosen } = useScreen<'CostOperators'>().params;
  return (
    <PickPeople
      many
      chosen={chosen}
      load={({ search }, page, size) => loadOperators(search, page, size)}
      onPick={useAnswer<'CostOperators'>()}
    />
  );
}
