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
on(AppEventNames.NEW_DAY, somethingChanged);
on(AppEventNames.CATCH_UP, somethingChanged);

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
