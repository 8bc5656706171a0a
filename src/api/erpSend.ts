import { ApiException } from './ApiException';
import type { HttpAnswer } from './http';
import { sideSend } from './sideSend';
import type { SideSystem } from './sideSystem';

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
  const kind = text ? ApiException.ERROR_CONNECT : ApiException.ERROR_UNKNOWN;
  return Object.assign(new ApiException(kind, text ?? '未知错误'), { unsent: status === 404 });
}

/** Sends to a back end that takes the ERP identity's token. The answers have no envelope, unless `open` takes one off. */
export const erpSend = (system: SideSystem, open = ({ body }: HttpAnswer) => body) =>
  sideSend(system, (answer) => {
    if (answer.status < 200 || answer.status > 299) throw failure(answer);
    // A web page in place of an answer: it is not the back end that speaks.
    if (typeof answer.body === 'string' && /^\s*</.test(answer.body)) throw failure({ ...answer, status: 502 });
    return open(answer);
  });
