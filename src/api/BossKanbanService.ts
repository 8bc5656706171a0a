import { AppConfig } from '@/config/AppConfig';
import { ApiException } from './ApiException';
import { resultOf } from './answer';
import { client, type Send } from './client';
import { type HttpRequest, send as sendHttp } from './http';
import { me } from './me';
import { Request, type RequestOptions, withToasts } from './Request';
import { onSessionEnd, ownToken, realName } from './session';

/** Who the signed-in person is to the management back end. */
export async function getCurrentBossUser(): Promise<{ personId: string; personName?: string }> {
  const { personId, personName: given } = await me();
  const personName = given || realName.get();
  return { personId, ...(personName && { personName }) };
}

/** People are texts there, whatever their ids are in its answers. */
const people = { operatorId: 'text', transfereeId: 'text', ownerId: 'text' } as const;

/** One try, with the sign-in of the main back end and, beside it, this one's own token. */
async function attempt({ url, ...request }: HttpRequest, bearer?: string) {
  const own = await ownToken();
  const headers = { ...own, ...(bearer && { Authorization: `Bearer ${bearer}` }) };
  const answer = await sendHttp({ ...request, url: AppConfig.BOSS_KANBAN_BASE_URL + url, headers });
  return { ...answer, ...own };
}

/** The person's own token here, and how long it lasts. */
let issued: { identity: string; token: string; expiresAt: number } | undefined;
let underWay: { identity: string; token: Promise<string> } | undefined;
onSessionEnd(() => {
  issued = undefined;
  underWay = undefined;
});

/** Seconds before its end at which a token is no longer used. */
const MARGIN = 60;

async function issue(identity: string, params: object, options: RequestOptions): Promise<string> {
  const url = '/masterapi/auth/qrcode/direct-token';
  const call = async () => {
    const answer = await attempt({ method: 'post', url, params, timeout: options.timeout });
    return resultOf(answer, { token: answer.token });
  };
  const answer = (await withToasts(call, { asks: true, ...options }, Request.errorHandler)) as {
    token?: string;
    expiresIn?: number;
  } | null;
  if (!answer?.token) throw new ApiException(ApiException.ERROR_FALSE, '签发访问凭证失败，请稍后重试');
  const lasts = (Number(answer.expiresIn) || 7200) - MARGIN;
  issued = { identity, token: answer.token, expiresAt: Date.now() + Math.max(lasts, 0) * 1000 };
  return answer.token;
}

const send: Send = (method, url, params, data, options = {}) => {
  const call = async () => {
    const quiet = { showError: false, showLoading: false };
    const ids = typeof options.ids === 'string' ? options.ids : { ...people, ...options.ids };
    const request = { method, url, params, data, ids, timeout: options.timeout };
    const answer = await attempt(request, await BossKanbanService.GetDirectToken(quiet));
    if (answer.status !== 401) return resultOf(answer, { ...options, token: answer.token }) as never;
    // It may have taken back its token early. If the sign-in itself has ended, asking for another one says so.
    issued = undefined;
    const next = await attempt(request, await BossKanbanService.GetDirectToken(quiet));
    if (next.status === 401) throw new ApiException(ApiException.ERROR_FORBIDDEN, '管理后台没有接受您的登录');
    return resultOf(next, { ...options, token: next.token }) as never;
  };
  return withToasts(call, options, Request.errorHandler);
};

/** The makers of the management back end's operations; each feature declares its own. */
export const bossKanban = client({ pageFields: ['pageNum', 'pageSize'], send });

/** What all features need of the management back end. */
export const BossKanbanService = {
  /** For operations whose path names what they are about. */
  get: <Result>(url: string, params?: object, options?: RequestOptions): Promise<Result> =>
    send('get', url, params, undefined, { asks: true, ...options }),
  post: <Result = unknown>(url: string, data?: unknown, options?: RequestOptions): Promise<Result> =>
    send('post', url, undefined, data, options),

  /** The signed-in person's token. Whoever asks while one is on its way gets the same. */
  async GetDirectToken(options: RequestOptions = {}): Promise<string> {
    const person = await getCurrentBossUser();
    const identity = `${person.personId}:${person.personName ?? ''}`;
    if (issued?.identity === identity && issued.expiresAt > Date.now()) return issued.token;
    if (underWay?.identity === identity) return underWay.token;
    const now = { identity, token: issue(identity, person, options) };
    underWay = now;
    const settle = () => {
      if (underWay === now) underWay = undefined;
    };
    now.token.then(settle, settle);
    return now.token;
  },
};
