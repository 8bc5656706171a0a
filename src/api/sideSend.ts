/*
 * Builds the `Send` through which a client reaches a back end with its own sign-in. `sendToSide`
 * decides when an attempt goes out, and repeats it after a refused token. Toasts are split around
 * it: loading inside, errors outside.
 */
import { type ReadOptions, resultOf } from './answer';
import type { Send } from './client';
import { toastError } from './failures';
import { send as sendHttp } from './http';
import { withToasts } from './Request';
import { type SideSystem, sendToSide } from './sideSystem';

interface SideOptions extends Pick<ReadOptions, 'strict'> {
  headers?: () => Record<string, string>;
}

/** Sends to a back end with a sign-in of its own. */
export const sideSend =
  (system: SideSystem, { headers, strict }: SideOptions = {}): Send =>
  (method, url, params, data, options = {}) => {
    const attempt = async () => {
      // Read within the attempt, so that the repetition carries the new sign-in's token.
      const token = system.identity.token.get();
      const request = { method, url, params, data, ids: options.ids, timeout: options.timeout };
      const answer = await sendHttp({ ...request, headers: { Authorization: `Bearer ${token}`, ...headers?.() } });
      return resultOf(answer, { ...options, token, strict }) as never;
    };
    // The loading toast belongs to each attempt, so that none covers the sign-in.
    const attemptOptions = { ...options, showError: false };
    // Only the final failure arrives here; a refusal that the second attempt mends shows no error.
    return withToasts(
      () => sendToSide(system, options, () => withToasts(attempt, attemptOptions, () => {})),
      { ...options, showLoading: false },
      (error, showError) => {
        if (showError) toastError(error);
      },
    );
  };
