import { ApiException, refusal } from '@/api/ApiException';
import { withTimePassed } from '@/api/answerTimes';
import { somethingChanged } from '@/api/changes';
import { tellFailure } from '@/api/failures';
import { fromHere } from '@/navigation/here';
import { translate } from '@/translations';
import { differences } from '@/utils/content';
import { ToastUtils } from '@/utils/toast';
import { changesIn } from './changedByTime';

export const CHANGED = '内容刚刚改过，请看过再处理';

/** The failure of what would have gone out about something that nobody has read. The person hears of it here. */
export function changedMeanwhile() {
  const failure = refusal(CHANGED);
  tellFailure(failure);
  somethingChanged();
  return failure;
}

/**
 * Asks for what has to be known before something goes out. On a slow line the press shows at once that it works, and for
 * whoever has left its screen meanwhile nothing goes out.
 */
export async function readAgain<Data>(load: () => Promise<Data>) {
  const here = fromHere();
  const toast = ToastUtils.loading(translate('platform.loading'), 0);
  return load().finally(() => {
    ToastUtils.pass(toast);
    if (here.isLeft()) throw new ApiException(ApiException.ERROR_LEFT);
  });
}

/** A clock that shows seconds has moved by then. */
const TICK = 1100;

/**
 * Which of several contents say something else `now` than when they were `read`, with so many seconds `passed` between;
 * `load` answers them once more, in the same order. What goes on by itself, or differs in every answer, is no change.
 */
export async function changesLast(read: unknown[], now: unknown[], passed: number[], load: () => Promise<unknown[]>) {
  const changes = read.map((each, place) => changesIn(each, now[place], passed));
  const all = changes.flat();
  if (!all.length) return read.map(() => false);
  const next = await readAgain(async () => {
    if (all.every(({ maybe }) => maybe)) await new Promise((done) => setTimeout(done, TICK));
    return load();
  });
  return changes.map((each, place) => {
    const moving = new Set(differences(now[place], next[place]));
    return each.some((change) => !moving.has(change.place));
  });
}

/** Which of several contents say something else by now; `load` answers them again. */
export async function changedSince(read: unknown[], load: () => Promise<unknown[]>): Promise<boolean[]> {
  const [now, passed] = await readAgain(() => withTimePassed(load));
  return changesLast(read, now, passed, load);
}

/**
 * Whoever decides, signs or pays gets what they have read. Right before something goes out about `read`, it is asked for
 * again; where it says something else by now, nothing goes out, and `show` gets what it says:
 *
 *     await asRead(price, () => loadPrice(id), setPrice);
 */
export async function asRead<Data>(read: Data, load: () => Promise<Data>, show?: (now: Data) => void) {
  let now = read;
  const [isChanged] = await changedSince([read], async () => {
    now = await load();
    return [now];
  });
  if (!isChanged) return;
  show?.(now);
  throw changedMeanwhile();
}
