import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { isOthers, shownPerson, signIns } from '@/platform/shownPerson';
import { currentLocale, translate } from '@/translations';
import { companyToday, hearServerTime } from '@/utils/companyTime';
import { readJson, writeJson } from '@/utils/json';
import { asSent, type IdForms, NUMBER } from '@/utils/normalized';
import { ApiException } from './ApiException';
import { answeredAhead } from './ahead';
import { noteAnswer } from './answerTimes';
import { type IdTypes, idsOf, writtenBy } from './ids';
import { isUpload, upload } from './upload';

export interface HttpRequest {
  method: 'get' | 'post' | 'put' | 'delete';
  url: string;
  /** Sent as the query; a field without a value is left out, a list repeats its name. */
  params?: object;
  /** Sent as JSON, or as it is when it is a form or a file. */
  data?: unknown;
  /** How the back end wants the ids in `data`, where it says so. */
  ids?: IdTypes;
  headers?: Record<string, string>;
  /** Milliseconds; of an upload, since the last piece went out. */
  timeout?: number;
  /** Who has signed in on this phone neither goes along nor changes by the answer. */
  anonymous?: boolean;
}

export interface HttpAnswer {
  /** Where it comes from. */
  url?: string;
  status: number;
  /** The parsed JSON, or the text where it is none. */
  body: unknown;
  headers?: Headers;
}

/** The address with its query, and the ids in both as the back end writes them. What it had behind a "?" may be a token. */
function withQuery(url: string, params: object = {}, { write }: IdForms) {
  const query = new URLSearchParams();
  for (const [name, value] of Object.entries(asSent(params, write) as object))
    for (const one of [value].flat())
      if (one !== undefined && one !== null) query.append(name, String(one).replace(NUMBER, ''));
  const asked = String(query);
  const address = url.replace(/^[^?]*/, (path) => writtenBy(url, path));
  return asked ? `${address}${address.includes('?') ? '&' : '?'}${asked}` : address;
}

/** A form with its ids as the back end writes them; anything else goes out as it is. */
function writeForm(form: FormData, { write }: IdForms) {
  if (!(form instanceof FormData)) return form;
  const written = new FormData();
  for (const [name, value] of form.entries())
    written.append(name, typeof value === 'string' ? String(asSent(value, write, name)).replace(NUMBER, '') : value);
  return written;
}

/**
 * What the application's own server refuses in place of a back end: nothing was done there, and its words are for the
 * user. That it reached no back end isn't among this: what was sent may have arrived.
 */
function gatewayRefusal({ status, body }: HttpAnswer, isOld: boolean): ApiException | undefined {
  const { code, message } = (body as { error?: { code?: unknown; message?: string } } | null)?.error ?? {};
  // A proxy on the way says it with a page of its own.
  if (status === 413) return new ApiException(ApiException.ERROR_FORBIDDEN, message ?? '文件太大，无法上传');
  if (typeof code !== 'string' || !code.startsWith('GATEWAY_')) return undefined;
  if (code === 'GATEWAY_OTHER_PERSON') emit(AppEventNames.OTHER_PERSON);
  if (code === 'GATEWAY_SIGN_IN' && shownPerson && !isOld) emit(AppEventNames.SIGN_IN_LOST);
  // Only what came too often may be answered otherwise later on.
  const { ERROR_CONNECT, ERROR_FORBIDDEN, ERROR_MISSING } = ApiException;
  const kind = status === 429 ? ERROR_CONNECT : status === 501 ? ERROR_MISSING : ERROR_FORBIDDEN;
  return new ApiException(kind, message);
}

/**
 * Sends one request. It fails when no answer comes, or none of the back end's; what a status means is its client's to say.
 */
export async function send({
  method,
  url,
  params,
  data,
  ids: wanted,
  headers,
  timeout = 30000,
  anonymous,
}: HttpRequest): Promise<HttpAnswer> {
  const isReady = [FormData, URLSearchParams, Blob].some((kind) => data instanceof kind);
  const locale = currentLocale();
  const offline = navigator.onLine === false;
  const ids = idsOf(url, wanted);
  const address = withQuery(url, params, ids);
  const signIn = signIns;
  const person = shownPerson;
  try {
    const ahead = method === 'get' ? await answeredAhead(address, headers?.token) : undefined;
    const request = {
      method: method.toUpperCase(),
      // Otherwise Chromium lets a question wait until an equal one, still under way, has its answer.
      cache: 'no-store' as const,
      credentials: anonymous ? ('omit' as const) : undefined,
      headers: {
        ...(isReady ? {} : { 'Content-Type': 'application/json;charset=utf-8' }),
        ...(locale ? { 'Accept-Language': locale } : {}),
        ...(shownPerson ? { 'x-velkor-person': shownPerson } : {}),
        ...headers,
      },
      body: data === undefined ? undefined : isReady ? writeForm(data as FormData, ids) : writeJson(data, ids),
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
    const body = readJson(await response.text());
    const answer = { url, status: response.status, body, headers: response.headers };
    noteAnswer(`${method} ${address}`, response.headers.get('date'));
    const refused = gatewayRefusal(answer, signIn !== signIns);
    if (refused) throw refused;
    // Whatever was to follow would go out in the next person's name.
    if (isOthers(person)) throw new ApiException(ApiException.ERROR_LEFT);
    return answer;
  } catch (error) {
    if (error instanceof ApiException) throw Object.assign(error, { unsent: true });
    const timedOut = error instanceof DOMException && error.name === 'TimeoutError';
    throw Object.assign(
      new ApiException(
        ApiException.ERROR_CONNECT,
        translate(timedOut ? 'platform.request_timeout' : 'platform.connection_fail'),
      ),
      { unsent: offline, timedOut },
    );
  }
}
