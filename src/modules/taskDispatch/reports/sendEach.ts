import { emit } from '@/events/bus';
import { PGEventNames } from '@/events/pg';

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
    await send(item);
    const rest = items.slice(place + 1);
    if (!rest.length) return;
    keep(rest);
    emit(PGEventNames.WORK_ADDED);
  }
}
