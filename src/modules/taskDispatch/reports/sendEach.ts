import { emit } from '@/events/bus';
import { PGEventNames } from '@/events/pg';
import { ToastUtils } from '@/utils/toast';

/**
 * Sends one request for each, one after the other. What was taken leaves the form at once, so that another try sends
 * only the rest.
 */
export async function sendEach<Item>(
  items: readonly Item[],
  send: (item: Item) => Promise<unknown>,
  keep: (rest: Item[]) => void,
) {
  for (const [place, item] of items.entries()) {
    if (place) keep(items.slice(place));
    try {
      await send(item);
    } catch (error) {
      if (place) {
        ToastUtils.show(`已提交 ${place} 项，还剩 ${items.length - place} 项`, 4);
        emit(PGEventNames.WORK_ADDED);
      }
      throw error;
    }
  }
}
