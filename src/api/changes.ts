import { AppEventNames } from '@/events/app';
import { emit, on } from '@/events/bus';
import type { ApiException } from './ApiException';

let changes = 0;
/** How much has changed so far, as far as this phone knows: what was asked for before the last change is old. */
export const changesSoFar = () => changes;
/** What the covered screens show is old: they ask for it again when they come back. */
export const changedBelow = () => void changes++;

let due: ReturnType<typeof setTimeout>;
/** Once for all that changes in one go. */
function tell() {
  clearTimeout(due);
  due = setTimeout(emit, 0, AppEventNames.CHANGED);
}
/** What any screen shows is old. The one in front asks for it again at once. */
export function somethingChanged() {
  changes++;
  tell();
}

/** In milliseconds. */
const PAUSE = 10_000;
/** When the last two times were that an event made everything old. */
const last = new Map<string, [number, number]>();
export const forgetEvents = () => last.clear();
/**
 * An event may come from the very answers that it has brought about:
 * each makes screens ask twice, and then there is a pause.
 */
for (const name of [AppEventNames.NEW_DAY, AppEventNames.CATCH_UP])
  on(name, () => {
    const [before, latest] = last.get(name) ?? [0, 0];
    const now = Date.now();
    // One that waits already stands for this one too.
    if (latest > now) return;
    const wait = Math.max(0, Math.min(PAUSE, before + PAUSE - now));
    last.set(name, [latest, now + wait]);
    if (wait) setTimeout(somethingChanged, wait);
    else somethingChanged();
  });

let sent = 0;
/** How many calls have gone out so far that change something. */
export const changesSent = () => sent;

/** Sends something that changes the server's records. A refusal counts too: a colleague may have been faster. */
export function changing<Result>(call: () => Promise<Result>): Promise<Result> {
  sent++;
  clearTimeout(due);
  const result = call();
  result.then(somethingChanged, ({ unsent }: Partial<ApiException>) => (unsent ? tell() : somethingChanged()));
  return result;
}
