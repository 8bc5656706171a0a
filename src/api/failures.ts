import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { ApiException } from './ApiException';
import { somethingChanged } from './changes';

/** What a failure says to the user: the server's words where it gave some. */
export const failureWords = (error: unknown) =>
  error instanceof ApiException && error.message ? error.message : translate('platform.unknown_abnormal');

let lost = 0;
/** How many answers were lost so far to what somebody's presses have sent. */
export const lostAnswers = () => lost;
/** Something may have been done all the same. */
export function answerLost() {
  lost++;
  somethingChanged();
}

/** The toast of each failure, and when words were last said. */
const toasts = new WeakMap<object, number>();
const said = new Map<string, number>();

/** Says a failed call to the user. */
export function toastError(error: unknown) {
  if (error instanceof ApiException && error.isOthers) return;
  const words = failureWords(error);
  said.set(words, Date.now());
  const key = ToastUtils.show(words, error instanceof ApiException && error.mayHaveArrived ? 4 : 2);
  if (error instanceof Error) toasts.set(error, key);
}

/** Says a failure that nobody has said yet. A refused token isn't said: its sign-in opens. */
export function tellFailure(error: unknown) {
  if (error instanceof Error && toasts.has(error)) return;
  if (!(error instanceof ApiException && error.tokenRefused)) toastError(error);
}

/** The words of a failure, for what stands on the page and says them itself: no toast says the same. */
export function sayOnPage(error: unknown): string {
  const words = failureWords(error);
  said.set(words, Date.now());
  const key = error instanceof Error && toasts.get(error);
  if (key) ToastUtils.remove(key);
  return words;
}

/** How long a page has to say a failed question before a toast does. */
const PATIENCE = 400;
/** The same words within this time are the same failure, such as that of two questions asked together. */
const SAME = 2000;

const unsaid = new Set<ReturnType<typeof setTimeout>>();

/** Says a failed question: on the page if that does it, otherwise as a toast, and only once. */
export function toastUnlessOnPage(error: unknown) {
  const timer = setTimeout(() => {
    unsaid.delete(timer);
    if (Date.now() - (said.get(failureWords(error)) ?? 0) >= SAME) toastError(error);
  }, PATIENCE);
  unsaid.add(timer);
}

/** What has failed so far is no longer said: whom it concerned has left. */
export function forgetFailures() {
  for (const timer of unsaid) clearTimeout(timer);
  unsaid.clear();
}
