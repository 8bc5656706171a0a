import { translate } from '@/translations';
import { normalized } from '@/utils/normalized';
import { ApiException } from './ApiException';
import { type Fields, isAround, isFields, verdictIn } from './envelope';
import type { HttpAnswer } from './http';
import { idsOf } from './ids';
import { totalOf } from './pages';
import type { RequestOptions } from './Request';

/**
 * How all back ends are understood. Some answer a record or a list by itself, others in an envelope, `{success, data, message}`
 * or `{code, msg, data}`; any status from 200 to 299 is a success, also without a body. A "no" is one in whichever way it is
 * said, with the back end's own words.
 */

export interface ReadOptions extends Pick<RequestOptions, 'nulls' | 'plain'> {
  /** The token that was sent: where it is refused, its session ends. Without one, a 401 is a "no" like any other. */
  token?: string;
  /** Every answer has its result in `data`, where `false` or 0 says no more than nothing, and a refusal is said with its code. */
  strict?: boolean;
}

/** What a check has found first: `{"name": ["…"]}`, `["…"]` or `[{"loc": […], "msg": "…"}]`. */
function faultIn(found: unknown): string | undefined {
  if (typeof found === 'string') return found.trim() ? found : undefined;
  if (typeof found !== 'object' || found === null) return undefined;
  for (const each of 'msg' in found || 'message' in found ? [wordsIn(found)] : Object.values(found)) {
    const words = faultIn(each);
    if (words) return words;
  }
}

/** Why something was refused, in the words of whoever did. What stands beside `errors` only says that there are some. */
export function wordsIn(body: unknown): string | undefined {
  if (!isFields(body)) return undefined;
  const { error, errors, error_description, message, msg, detail, title } = body;
  const said = [errors, isFields(error) ? error.message : undefined, error_description, message, msg, detail, title];
  return said.map(faultIn).find(Boolean);
}

/** HTML or incomplete JSON: a page of somebody else's, such as a Wi-Fi's sign-in, or an answer that was cut off. */
const isForeign = (body: unknown) => typeof body === 'string' && /^\s*[<{[]/.test(body);

function resultIn(body: Fields, isEnvelope: boolean) {
  const { data } = body;
  const isBare = Object.keys(body).every((name) => name === 'data' || isAround(name));
  if (!('data' in body)) return isEnvelope && isBare ? undefined : body;
  // A page may have its figures in the envelope, beside the rows.
  const isPage = Array.isArray(data) && (totalOf(body, data) ?? 0) > data.length;
  return (isEnvelope || isBare) && !isPage ? data : body;
}

const connectMessages: Record<number, string> = {
  404: 'platform.server_not_find_resource',
  500: 'platform.server_error',
  502: 'platform.server_error',
  503: 'platform.server_error503',
  504: 'platform.server_error',
};

/** What an answer that is no success means. */
function failure({ status, body }: HttpAnswer, { token, strict }: ReadOptions): ApiException {
  const said = wordsIn(body);
  const { code } = isFields(body) ? body : {};
  const isVerdict = isFields(body) && verdictIn(body) === false;
  const isTokenRefused = status === 401 || (isVerdict && (code === 401 || code === '401' || code === 'TOKEN_INVALID'));
  if (isTokenRefused && (token || !said))
    return new ApiException(ApiException.ERROR_UNAUTHORIZED, translate('platform.unauthorized'), token);
  if (status === 403) return new ApiException(ApiException.ERROR_FORBIDDEN, said ?? '没有权限执行此操作');
  // A server error rarely tells how far the work got. In an envelope that says "no", it is a refusal all the same.
  const hasRefused = isVerdict && said && (status < 500 || typeof code !== 'number');
  if (connectMessages[status] && !hasRefused)
    return Object.assign(new ApiException(ApiException.ERROR_CONNECT, translate(connectMessages[status])), {
      unsent: status === 404,
    });
  const words = said ?? translate('platform.unknown_error');
  const withCode = strict && isVerdict && code ? `${words}(${code})` : words;
  return new ApiException(isVerdict ? ApiException.ERROR_FALSE : ApiException.ERROR_UNKNOWN, withCode);
}

/** The result in an answer, in the form in which everything here reads it; whatever is no success is thrown. */
export function resultOf(answer: HttpAnswer, options: ReadOptions = {}): unknown {
  const { status, body, url = '' } = answer;
  const { nulls, plain, strict } = options;
  if (status < 200 || status > 299) throw failure(answer, options);
  if (isForeign(body))
    throw new ApiException(ApiException.ERROR_PARSE, translate('platform.network_error_or_request_exception'));
  const verdict = isFields(body) && !plain ? verdictIn(body) : undefined;
  if (verdict === false) throw failure(answer, options);
  const result = isFields(body) && !plain ? resultIn(body, verdict === true || !!strict) : body;
  return normalized(result === '' || (strict && !result) ? undefined : result, nulls, idsOf(url));
}
