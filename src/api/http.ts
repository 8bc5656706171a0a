import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { isOthers, shownPerson, signIns } from '@/platform/shownPerson';
import { currentLocale, translate } from '@/translations';
import { companyToday, hearServerTime } from '@/utils/companyTime';
import { ApiException } from './ApiException';
import { answeredAhead } from './ahead';
import { isUpload, upload } from './upload';

export interface HttpRequest {
  method: 'get' | 'post' | 'put' | 'delete';
  url: string;
  /** Sent as the query; a field without a value is left out, a list repeats its name. */
  params?: object;
  /** Sent as JSON, or as it is when it is a form or a file. */
  data?: unknown;
  headers?: Record<string, string>;
  /** Milliseconds; of an upload, since the last piece went out. */
  timeout?: number;
}

export interface HttpAnswer {
  status: number;
  /** The parsed JSON, or the text where it is none. */
  body: unknown;
  headers?: Headers;
}

function withQuery(url: string, params: object = {}) {
  const query = new URLSearchParams();
  for (const [name, value] of Object.entries(params))
    for (const one of [value].flat()) if (one !== undefined && one !== null) query.append(name, String(one));
  const asked = String(query);
  return asked ? `${url}${url.includes('?') ? '&' : '?'}${asked}` : url;
}

/**
 * What the application's own server refuses in place of a back end: nothing was done there, and its words are for the
 * user. That it reached no back end isn't among this: what was sent may have arrived.
 */
function gatewayRefusal({ status, body }: HttpAnswer, isOld: boolean): ApiException | undefined {
  const said = text(field(field(body, 'error'), 'message'));
  // A proxy on the way says it with a page of its own.
  if (status === 413) return new ApiException(ApiException.ERROR_FORBIDDEN, said ?? '文件太大，无法上传');
  const code = text(field(field(body, 'error'), 'code'));
  if (!code?.startsWith('GATEWAY_')) return undefined;
  if (code === 'GATEWAY_OTHER_PERSON') emit(AppEventNames.OTHER_PERSON);
  if (code === 'GATEWAY_SIGN_IN' && shownPerson && !isOld) emit(AppEventNames.SIGN_IN_LOST);
  // Only what came too often may be answered otherwise later on.
  const kind = status === 429 ? ApiException.ERROR_CONNECT : ApiException.ERROR_FORBIDDEN;
  return new ApiException(kind, said);
}

/**
 * Sends one request. It fails when no answer comes, or none of the back end's; what a status means is its client's to say.
 */
export async function send({ method, url, params, data, headers, timeout = 30000 }: HttpRequest): Promise<HttpAnswer> {
  const isReady = [FormData, URLSearchParams, Blob].some((kind) => data instanceof kind);
  const locale = currentLocale();
  const offline = navigator.onLine === false;
  const address = withQuery(url, params);
  const signIn = signIns;
  const person = shownPerson;
  try {
    const ahead = method === 'get' ? await answeredAhead(address, headers?.token) : undefined;
    const request = {
      method: method.toUpperCase(),
      // Otherwise Chromium lets a question wait until an equal one, still under way, has its answer.
      cache: 'no-store' as const,
      headers: {
        ...(isReady ? {} : { 'Content-Type': 'application/json;charset=utf-8' }),
        ...(locale ? { 'Accept-Language': locale } : {}),
        ...(shownPerson ? { 'x-velkor-person': shownPerson } : {}),
        ...headers,
      },
      body: data === undefined ? undefined : isReady ? (data as FormData) : JSON.stringify(data),
      signal: AbortSignal.timeout(timeout),
    };
    const askedAt = Date.now();
    const sent = () => (isUpload(request.body) ? upload(address, request, timeout) : fetch(address, request));
    const response = ahead ?? (await sent());
    if (!ahead) {
      const day = companyToday();
      hearServerTime(response.headers.get('date'), askedAt);
      // The phone's clock was wrong.
      if (day !== companyToday()) emit(AppEventNames.NEW_DAY);
    }
    const body = parse(await response.text());
    const answer = { status: response.status, body, headers: response.headers };
    const refused = gatewayRefusal(answer, signIn !== signIns);
    if (refused) throw refused;
    // Whatever was to follow would go out in the next person's name.
    if (isOthers(person)) throw new ApiException(ApiException.ERROR_LEFT);
    return answer;
  } catch (error) {
    if (error instanceof ApiException) throw Object.assign(error, { unsent: true });
    const late = error instanceof DOMException && error.name === 'TimeoutError';
    throw Object.assign(
      new ApiException(
        ApiException.ERROR_CONNECT,
        translate(late ? 'platform.request_timeout' : 'platform.connection_fail'),
      ),
      { unsent: offline },
    );
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

const field = (body: unknown, name: string): unknown =>
  typeof body === 'object' && body !== null ? (body as Record<string, unknown>)[name] : undefined;

const text = (value: unknown) => (typeof value === 'string' && value ? value : undefined);

const connectMessages: Record<number, string> = {
  404: 'platform.server_not_find_resource',
  500: 'platform.server_error',
  502: 'platform.server_error',
  503: 'platform.server_error503',
  504: 'platform.server_error',
};

/** What a failure status means, for every back end that speaks the main one's dialect. */
export function failure({ status, body }: HttpAnswer, token?: string): ApiException {
  const said = text(field(field(body, 'error'), 'message'));
  if (status === 401)
    return new ApiException(ApiException.ERROR_UNAUTHORIZED, translate('platform.unauthorized'), token);
  if (status === 403)
    return new ApiException(ApiException.ERROR_FORBIDDEN, said ?? text(field(body, 'message')) ?? '没有权限执行此操作');
  if (connectMessages[status])
    return Object.assign(new ApiException(ApiException.ERROR_CONNECT, translate(connectMessages[status])), {
      unsent: status === 404,
    });
  return new ApiException(ApiException.ERROR_UNKNOWN, said ?? translate('platform.unknown_error'));
}

/** Opens the envelope `{success, data, message}`: only `success` being true counts. */
export function unwrap(answer: HttpAnswer, token?: string): unknown {
  const { status, body } = answer;
  if (status === 204) return body;
  if (status === 200) {
    if (field(body, 'success') === true) return field(body, 'data');
    // Not the back end's answer: a Wi-Fi's sign-in page, say. It must not pass for the server's "no".
    if (typeof body !== 'object')
      throw new ApiException(ApiException.ERROR_PARSE, translate('platform.network_error_or_request_exception'));
    throw new ApiException(
      ApiException.ERROR_FALSE,
      text(field(body, 'message')) ?? translate('platform.unknown_error'),
    );
  }
  if (status > 200 && status < 300)
    throw new ApiException(ApiException.ERROR_NETWORK, translate('platform.network_error_or_request_exception'));
  throw failure(answer, token);
}
