import { ApiException, goOnAfter, refusal } from '@/api/ApiException';
import { sayOnPage } from '@/api/failures';
import { emit } from '@/events/bus';
import { PGEventNames } from '@/events/pg';

interface Each<Item> {
  /** Names one of them to the user. */
  name: (item: Item) => string;
  send: (item: Item) => Promise<unknown>;
  /** Gets those that still have to be sent. */
  keep: (rest: Item[]) => void;
}

/**
 * Sends one request for each, one after the other. What was taken leaves the form at once; what is refused stays there
 * and doesn't hold up the others. Where no answer comes, nothing more goes out. The failure says in one line what was
 * sent and what wasn't.
 */
export async function sendEach<Item>(items: readonly Item[], { name, send, keep }: Each<Item>) {
  const refused: Item[] = [];
  /** Who was refused, by the server's words. */
  const reasons = new Map<string, string[]>();
  let sent = 0;
  let stop: ApiException | undefined;
  for (const [place, item] of items.entries()) {
    try {
      await send(item);
    } catch (error) {
      goOnAfter(error);
      if (!(error instanceof ApiException) || error.tokenRefused) throw error;
      const words = sayOnPage(error);
      refused.push(item);
      reasons.set(words, [...(reasons.get(words) ?? []), name(item)]);
      if (error.isRefusal) continue;
      stop = error;
      break;
    }
    sent++;
    const rest = [...refused, ...items.slice(place + 1)];
    if (rest.length) keep(rest);
  }
  if (!refused.length) return;
  if (sent) emit(PGEventNames.WORK_ADDED);
  if (stop && !stop.mayHaveArrived && !sent) throw stop;

  const why = [...reasons].map(([words, names]) => {
    const unnamed = names.filter((each) => !words.includes(each)).join('、');
    return unnamed ? `${unnamed}：${words}` : words;
  });
  const words = `${sent ? `已提交 ${sent} 项，还剩 ${items.length - sent} 项。` : ''}${why.join('；')}`;
  if (!stop?.mayHaveArrived) throw refusal(words);
  // The form still has to know that it may have arrived.
  stop.message = words;
  throw stop;
}
