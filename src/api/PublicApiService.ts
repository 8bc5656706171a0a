import { AppConfig } from '@/config/AppConfig';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { ToastUtils } from '@/utils/toast';
import { ApiException } from './ApiException';
import { type HttpAnswer, type HttpRequest, send } from './http';
import { normalized } from './normalized';
import { Request, type RequestOptions, withToasts } from './Request';
import { loginRes } from './session';

/** An address as the location service gives it; the names in `formatted_addresses` and the parts vary by place. */
interface LocationName {
  /** 0 when it found one. */
  status: number;
  result?: {
    address?: string;
    address_component?: Record<string, string>;
    address_reference?: { landmark_l2?: { title?: string } };
    formatted_addresses?: Record<string, string>;
  };
}

interface DrivingRoutes {
  status: number;
  message?: string;
  /** Metres and minutes. */
  result?: { routes?: { distance: number; duration: number }[] };
}

const { ERROR_CONNECT, ERROR_FORBIDDEN, ERROR_NETWORK, ERROR_UNAUTHORIZED, ERROR_UNKNOWN } = ApiException;
const failures: Record<number, [code: number, message: string]> = {
  401: [ERROR_UNAUTHORIZED, '授权失效,请重新登录'],
  404: [ERROR_CONNECT, '服务器找不到指定的资源'],
  500: [ERROR_CONNECT, '服务器错误'],
  502: [ERROR_CONNECT, '服务器错误'],
  503: [ERROR_CONNECT, '系统升级中，请稍后'],
  504: [ERROR_CONNECT, '服务器错误'],
};

function open({ status, body }: HttpAnswer, token?: string) {
  const answer = (typeof body === 'object' ? body : null) as {
    success?: boolean;
    data?: unknown;
    message?: string;
    error?: { message?: string };
  } | null;
  if (status === 403) throw new ApiException(ERROR_FORBIDDEN, answer?.error?.message);
  if (status >= 300) throw new ApiException(...(failures[status] ?? ([ERROR_UNKNOWN, '未知错误'] as const)), token);
  if (answer?.success !== true) throw new ApiException(ERROR_NETWORK, answer?.message || '网络错误或请求异常');
  return answer.data;
}

/** The back end's own location service: addresses and driving distances. */
export const PublicApiService = {
  request<Result>(
    method: HttpRequest['method'],
    url: string,
    params?: object,
    data?: unknown,
    options: RequestOptions = {},
    headers?: Record<string, string>,
  ): Promise<Result> {
    const call = async () => {
      const login = await loginRes.load();
      if (!login) throw new ApiException(ERROR_UNKNOWN, '未知错误');
      const token = login.userinfo?.token;
      if (!token) emit(AppEventNames.ERROR_TOKEN_EXPIRED);
      const answer = await send({
        method,
        url: AppConfig.PUBLIC_BASE_URL + url,
        params,
        data,
        headers: { ...(token && { Authorization: `Bearer ${token}` }), ...headers },
        timeout: 10_000,
      });
      return normalized(open(answer, token), options.nulls) as Result;
    };
    return withToasts(call, { asks: method === 'get', ...options }, PublicApiService.errorHandler);
  },

  errorHandler(error: unknown, showError: boolean) {
    // It takes the main back end's token, so a refusal means the same.
    if (error instanceof ApiException && error.tokenRefused) return Request.errorHandler(error, showError);
    if (showError) ToastUtils.show(error instanceof ApiException ? error.message : '网络异常，请稍后重试');
  },

  GetLocationName: (latitude: number, longitude: number, options?: RequestOptions) =>
    PublicApiService.request<LocationName>(
      'get',
      `/api/LbsV2/GetLocationName?location=${latitude},${longitude}`,
      undefined,
      undefined,
      options,
    ),
  /** Each point as "latitude,longitude". */
  tencentDrivingRoutePlanning: (from: string, to: string, options?: RequestOptions) =>
    PublicApiService.request<DrivingRoutes>(
      'get',
      `/api/LbsV2/GetDriving?from=${from}&to=${to}`,
      undefined,
      undefined,
      options,
    ),
  GetLbsKey: (options?: RequestOptions) =>
    PublicApiService.request<string>('get', '/api/LbsV2/GetLbsKey', undefined, undefined, options),
};
