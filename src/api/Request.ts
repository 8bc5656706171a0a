import { AppConfig } from '@/config/AppConfig';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { ApiException } from './ApiException';
import { resultOf } from './answer';
import { changing } from './changes';
import { answerLost, toastError, toastUnlessOnPage } from './failures';
import { type HttpRequest, send } from './http';
import type { IdTypes } from './ids';
import { endSession, ownToken } from './session';

export interface RequestOptions {
  /** Shows a loading toast while the call runs: by default when it changes something, not when it only asks. */
  showLoading?: boolean;
  loadingMsg?: string;
  /** Tells the user of a failure. A refused token ends the session either way. */
  showError?: boolean;
  /** The call changes nothing; `client` sets it. A page may then show the failure in place of a toast. */
  asks?: boolean;
  /**
   * Whether it arrived makes no difference to what somebody sees or does next, as with an upload, a sign-in or a reported
   * position: without an answer it has simply failed.
   */
  harmless?: boolean;
  /** False for what a home asks by itself: where a back end wants its own sign-in, none opens, and the call fails. */
  opensSignIn?: boolean;
  /** Milliseconds. */
  timeout?: number;
  /** Asked as by nobody: who has signed in on this phone neither goes along nor changes by the answer. */
  anonymous?: boolean;
  /**
   * The fields of the answer whose `null` says something. Any other one is the same as a field left out, and isn't in the
   * answer.
   */
  nulls?: readonly string[];
  /** How the back end wants the ids that it is sent, where it says so: `'number'`, or `{ itemId: 'number' }`. */
  ids?: IdTypes;
  /** The answer has no envelope: a `success` in it is what was asked for, such as whether an invoice is true. */
  plain?: boolean;
}

/** Without a toast: the screen says itself how it stands. */
export const quiet = { showLoading: false, showError: false } satisfies RequestOptions;

/** Runs a call under a loading toast and hands a failure to `onError` before the caller sees it. */
export async function withToasts<Result>(
  call: () => Promise<Result>,
  { asks = false, harmless = asks, showLoading = !asks, loadingMsg, showError = true }: RequestOptions,
  onError: (error: unknown, showError: boolean) => void | Promise<void>,
): Promise<Result> {
  const loading = showLoading ? ToastUtils.loading(loadingMsg ?? translate('platform.loading'), 0) : undefined;
  try {
    return await (harmless ? call() : changing(call)).finally(() => loading && ToastUtils.remove(loading));
  } catch (error) {
    if (error instanceof ApiException) {
      error.ofChange = !harmless;
      if (error.mayHaveArrived) {
        error.message = translate('platform.answer_lost');
        answerLost();
      }
    }
    const pageMaySayIt = asks && showError && !(error instanceof ApiException && error.tokenRefused);
    await onError(error, showError && !pageMaySayIt);
    if (pageMaySayIt) toastUnlessOnPage(error);
    throw error;
  }
}

/** Calls of the main back end and of those that take its token. */
export const Request = {
  req<Result>(
    method: HttpRequest['method'],
    url: string,
    params?: object,
    data?: unknown,
    options: RequestOptions = {},
    headers?: Record<string, string>,
  ): Promise<Result> {
    const call = async () => {
      const own = options.anonymous ? {} : await ownToken();
      const address = url.startsWith('/api/') ? AppConfig.BASE_URL + url : url;
      const answer = await send({
        method,
        url: address,
        params,
        data,
        ids: options.ids,
        headers: { ...own, ...headers },
        timeout: options.timeout,
        anonymous: options.anonymous,
      });
      return resultOf(answer, { ...options, token: own.token }) as Result;
    };
    return withToasts(call, options, Request.errorHandler);
  },

  async errorHandler(error: unknown, showError: boolean) {
    if (!(error instanceof ApiException && error.tokenRefused)) {
      if (showError) toastError(error);
      return;
    }
    // A late answer to an older sign-in must not end the one that has replaced it.
    const { token } = await ownToken();
    if (token !== error.refusedToken) return;
    await endSession();
  },
};
