import type { Send } from './client';
import { toastError } from './failures';
import { type HttpAnswer, send as sendHttp } from './http';
import { normalized } from './normalized';
import { withToasts } from './Request';
import { type SideSystem, sendToSide } from './sideSystem';

/** Sends to a back end with a sign-in of its own. `open` takes the result out of an answer, or throws what it means. */
export const sideSend =
  (system: SideSystem, open: (answer: HttpAnswer) => unknown, headers?: () => Record<string, string>): Send =>
  (method, url, params, data, options = {}) => {
    const attempt = async () => {
      const Authorization = `Bearer ${system.identity.token.get()}`;
      const { timeout } = options;
      const request = { method, url, params, data, timeout, headers: { Authorization, ...headers?.() } };
      return normalized(open(await sendHttp(request)), options.nulls) as never;
    };
    // The loading toast belongs to each attempt, so that none covers the sign-in.
    const attemptOptions = { ...options, showError: false };
    return withToasts(
      () => sendToSide(system, options, () => withToasts(attempt, attemptOptions, () => {})),
      { ...options, showLoading: false },
      (error, showError) => {
        if (showError) toastError(error);
      },
    );
  };
