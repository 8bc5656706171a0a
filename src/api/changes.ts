import { AppEventNames } from '@/events/app';
import { emit, on } from '@/events/bus';
import { ApiException } from './ApiException';

let changes = 0;
/** How much has changed so far, as far as this phone knows: what was asked for before the last change is old. */
export const changesSoFar = () => changes;
/** What the covered screens show is old: they ask for it again when they come back. */
export const changedBelow = () => void changes++;

let sent = 0;
let underWay = 0;
/** How many calls have gone out so far that change something. */
export const changesSent = () => sent;

let due: ReturnType<typeof setTimeout>;
/** Once for all that is changed together. */
function tell() {
  clearTimeout(due);
  due = setTimeout(() => underWay || emit(AppEventNames.CHANGED));
}

/** What any screen shows is old. The one in front asks for it again at once. */
export function somethingChanged() {
  changes++;
  tell();
}
on(AppEventNames.NEW_DAY, somethingChanged);
on(AppEventNames.CATCH_UP, somethingChanged);

/** Sends something that changes the server's records. */
export async function changing<Result>(call: () => Promise<Result>) {
  sent++;
  underWay++;
  // A refusal counts too: a colleague may have been faster.
  let hasArrived = true;
  try {
    return await call();
  } catch (error) {
    hasArrived = !(error instanceof ApiException && error.unsent);
    throw error;
  } finally {
    underWay--;
    if (hasArrived) changes++;
    tell();
  }
}
