import { StayingList } from '@/components/pickers/StayingList';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { productTaskWords } from './productTaskWords';

/** The product tasks chosen so far; it answers those that stay. */
export default function PGSelectedTaskMapDetail() {
  return (
    <StayingList
      {...productTaskWords}
      rows={useScreen<'PGSelectedTaskMapDetail'>().params.selectMap}
      empty="还没有选择任务"
      unit="项"
      answer={useAnswer<'PGSelectedTaskMapDetail'>()}
    />
  );
}
