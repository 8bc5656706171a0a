import { type EventName, emit } from '@/events/bus';
import { ToastUtils } from '@/utils/toast';
import { ApiException } from './ApiException';
import type { Send } from './client';
import { erpIdentity } from './erpIdentity';
import { type HttpAnswer, send as sendHttp } from './http';
import { withToasts } from './Request';

const connectMessages: Record<number, string> = {
  404: '服务器找不到指定的资源',
  500: '服务器错误',
  502: '服务器错误',
  503: '系统升级中，请稍后',
  504: '服务器错误',
};

function failure({ status, body }: HttpAnswer) {
  if (status === 401) return new ApiException(ApiException.ERROR_UNAUTHORIZED, '授权失效,请重新登录');
  if (status === 403)
    return new ApiException(
      ApiException.ERROR_FORBIDDEN,
      (body as { error?: { message?: string } } | null)?.error?.message,
    );
  const text = connectMessages[status];
  return new ApiException(text ? ApiException.ERROR_CONNECT : ApiException.ERROR_UNKNOWN, text ?? '未知错误');
}

/**
 * Sends to a back end that takes the token of the ERP identity; a missing or refused one is told as `expired`, which
 * opens that back end's own sign-in. The answers have no envelope, unless `open` takes one off.
 */
export const erpSend =
  (expired: EventName, open = ({ body }: HttpAnswer) => body): Send =>
  (method, url, params, data, options = {}) =>
    withToasts(
      async () => {
        const token = erpIdentity.token.get();
        if (!token) emit(expired);
        const headers: Record<string, string> = token ? { Authorization: `Bearer ${token}` } : {};
        const answer = await sendHttp({ method, url, params, data, headers, timeout: options.timeout });
        if (answer.status < 200 || answer.status > 299) throw failure(answer);
        return open(answer) as never;
      },
      options,
      (error, showError) => {
        if (error instanceof ApiException && error.tokenRefused) emit(expired);
        else if (showError) ToastUtils.show(error instanceof ApiException ? error.message : '网络异常，请稍后重试');
      },
    );
