import { refusal } from '@/api/ApiException';
import { withTimePassed } from '@/api/answerTimes';
import { somethingChanged } from '@/api/changes';
import { tellFailure } from '@/api/failures';
import { fromHere } from '@/navigation/here';
import { translate } from '@/translations';
import { differences } from '@/utils/content';
import { ToastUtils } from '@/utils/toast';
import { changesIn } from './changedByTime';
import { whileHere } from './whileHere';

export const CHANGED = '内容刚刚改过，请看过再处理';

/** The failure of what would have gone out about something that nobody has read. The person hears of it here. */
export function changedMeanwhile() {
  const failure = refusal(CHANGED);
  tellFailure(failure);
  somethingChanged();
  return failure;
}

/**
 * Loads something again before something goes out about it. On a slow line the press shows at once that it works.
 */
export function readAgain<Data>(load: () => Promise<Data>, isLeft?: () => boolean) {
  const toast = ToastUtils.loading(translate('platform.loading'), 0);
  return whileHere(load, isLeft).finally(() => ToastUtils.pass(toast));
}

/** A clock that shows seconds has moved by then. */
const TICK = 1100;

/**
 * Which of several contents say something else by now than when they were `read`; `load` answers them again, in the same
 * order. What goes on by itself, or differs in every answer, is no change.
 */
export async function changedSince(
  read: unknown[],
  load: () => Promise<unknown[]>,
  isLeft = fromHere().isLeft,
): Promise<boolean[]> {
  const [now, passed] = await readAgain(() => withTimePassed(load), isLeft);
  const changes = read.map((each, place) => changesIn(each, now[place], passed));
  const all = changes.flat();
  if (!all.length) return read.map(() => false);
  const next = await readAgain(async () => {
    if (all.every(({ maybe }) => maybe)) await new Promise((done) => setTimeout(done, TICK));
    return load();
  }, isLeft);
  return changes.map((each, place) => {
    const moving = new Set(differences(now[place], next[place]));
    return each.some((change) => !moving.has(change.place));
  });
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
