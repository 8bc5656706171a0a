/*
 * Ticks several product tasks within one category while carrying along those chosen elsewhere.
 * Each change is announced by an event, so that the category screen below knows the choice even if
 * this one is left without an answer.
 */
import { useRef } from 'react';
import { PickScreen } from '@/components/pickers/PickScreen';
import { emit } from '@/events/bus';
import { useAnswer, useAsk } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { PGApiService } from '../api';
import { PRODUCT_TASKS_TICKED } from '../events';
import type { ProductTask } from '../records';
import { productTaskWords } from './productTaskWords';

/** Choosing several product tasks; those of other categories stay chosen. */
export default function PGProMutilTaskList() {
  const { item, selectedTaskMap } = useScreen<'PGProMutilTaskList'>().params;
  // Nothing here fills this; it is handed to the picker as `change`. The answer of the review
  // screen goes back through it and replaces the ticked tasks.
  const change = useRef<(tasks: ProductTask[]) => void>(undefined);
  const askWhichStay = useAsk('PGSelectedTaskMapDetail', (tasks) => change.current?.(tasks));
  return (
    <PickScreen<ProductTask>
      {...productTaskWords}
      many
      load={({ search }, page, size) =>
        PGApiService.GetProTaskList({ SearchText: search, SortId: item?.id ?? null }, page, size)
      }
      search={{ placeholder: '搜索' }}
      chosen={selectedTaskMap}
      onChange={(tasks) => emit(PRODUCT_TASKS_TICKED, tasks)}
      change={change}
      review={(tasks) => askWhichStay({ selectMap: tasks })}
      onPick={useAnswer<'PGProMutilTaskList'>()}
    />
  );
}
