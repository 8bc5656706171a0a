/*
 * Searches the product tasks of one category page by page and answers the single one picked.
 */
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { PGApiService } from '../api';
import type { ProductTask } from '../records';
import { productTaskWords } from './productTaskWords';

/** Choosing one product task of a category. */
export default function PGProTaskList() {
  // The category must be given, as its id is read without a check; the task chosen before may be
  // missing.
  const { selectedTaskType, selectedTaskItem } = useScreen<'PGProTaskList'>().params;
  return (
    <PickScreen<ProductTask>
      {...productTaskWords}
      load={({ search }, page, size) =>
        PGApiService.GetProTaskList({ SearchText: search, SortId: selectedTaskType.id }, page, size)
      }
      search={{ placeholder: '搜索' }}
      chosen={selectedTaskItem}
      onPick={useAnswer<'PGProTaskList'>()}
    />
  );
}
