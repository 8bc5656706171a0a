import { ApiException } from './ApiException';
import type { HttpAnswer } from './http';
import { sideSend } from './sideSend';
import type { SideSystem } from './sideSystem';

interface Envelope {
  success?: boolean;
  code?: unknown;
  data?: unknown;
  msg?: string;
  message?: string;
  error_description?: string;
  error?: { message?: string };
}

interface Manners {
  /** Every answer has its result in `data`, also one without a `code`; and a refusal is said with its code. */
  strict?: boolean;
}

/**
 * Whether the `code` says how the request ended. Where records also come by themselves, such as an expense with a code of
 * its own, only an answer with all three fields is an envelope; otherwise a number, such as 200, says only of a failure.
 */
const hasVerdict = (envelope: Envelope, { strict }: Manners) =>
  strict
    ? !!envelope.code && (typeof envelope.code === 'string' || Number(envelope.code) >= 400)
    : ['code', 'data', 'msg'].every((name) => Object.hasOwn(envelope, name));

/** The result in an answer of cost control or the salary service; what failed is thrown in the service's words. */
function openAnswer({ status, body }: HttpAnswer, manners: Manners): unknown {
  const { strict } = manners;
  const { ERROR_CONNECT, ERROR_FALSE, ERROR_FORBIDDEN, ERROR_UNAUTHORIZED } = ApiException;
  const envelope: Envelope = typeof body === 'object' && body && !Array.isArray(body) ? body : {};
  const { success, code, msg, message, error, error_description } = envelope;
  const isDecided = hasVerdict(envelope, manners);
  if (status === 401 || (isDecided && (code === 'TOKEN_INVALID' || code === 401)))
    throw new ApiException(ERROR_UNAUTHORIZED, '登录已过期，请重新登录');
  const said = [error_description, error?.message, msg, message].find((text) => typeof text === 'string' && text);
  if (status === 403) throw new ApiException(ERROR_FORBIDDEN, said || '没有访问此功能的权限');
  if (status < 200 || status > 299) {
    const isRefusal = said && ![404, 502, 503, 504].includes(status);
    const failure = new ApiException(isRefusal ? ERROR_FALSE : ERROR_CONNECT, said || '无法连接服务，请检查网络后重试');
    throw Object.assign(failure, { unsent: status === 404 });
  }
  // A web page in place of an answer: it is not the service that speaks.
  if (typeof body === 'string' && /^\s*</.test(body))
    throw new ApiException(ERROR_CONNECT, '无法连接服务，请检查网络后重试');
  if (success === false || (isDecided && code !== 'SUCCESS'))
    throw new ApiException(
      ERROR_FALSE,
      `${said || '操作没有成功，请稍后再试'}${strict && isDecided ? `(${code})` : ''}`,
    );
  return strict || isDecided || (success && 'data' in envelope) ? envelope.data : body;
}

/** Sends to cost control or the salary service, which want the tenant in a header, each under a name of its own. */
export const accountSend = (system: SideSystem, headers: () => Record<string, string>, manners: Manners = {}) =>
  sideSend(system, (answer) => openAnswer(answer, manners), headers);
