/*
 * Asks the location service with the main back end's sign-in and returns what `resultOf` takes
 * from the answer. `request` builds a call that loads the stored login and sends its token as
 * bearer; `withToasts` gets that call together with `errorHandler` for its failures. The named
 * operations are GET requests that reach it through `get`.
 */
import { AppConfig } from '@/config/AppConfig';
import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { ToastUtils } from '@/utils/toast';
import { ApiException } from './ApiException';
import { resultOf } from './answer';
import { type HttpRequest, send } from './http';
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

/**
 * Durations are minutes here but seconds in the Huawei map service's RouteAnswer: a drive of 900
 * there is 15 here.
 */
interface DrivingRoutes {
  status: number;
  message?: string;
  /** Metres and minutes. */
  result?: { routes?: { distance: number; duration: number }[] };
}

/**
 * Names PublicApiService ahead of its declaration, which works because the lookup happens only
 * when an operation is called.
 */
const get = <Result>(url: string, options?: RequestOptions) =>
  PublicApiService.request<Result>('get', url, undefined, undefined, options);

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
      if (!login) throw new ApiException(ApiException.ERROR_UNKNOWN, '未知错误');
      const token = login.userinfo?.token;
      if (!token) emit(AppEventNames.ERROR_TOKEN_EXPIRED);
      // Without a token the Authorization header is left out; the caller's headers are spread
      // last, so one of the same name wins.
      const answer = await send({
        method,
        url: AppConfig.PUBLIC_BASE_URL + url,
        params,
        data,
        headers: { ...(token && { Authorization: `Bearer ${token}` }), ...headers },
        timeout: 10_000,
      });
      return resultOf(answer, { ...options, token }) as Result;
    };
    // A GET counts as asking unless the caller's options say otherwise, since they are spread
    // last.
    return withToasts(call, { asks: method === 'get', ...options }, PublicApiService.errorHandler);
  },

  errorHandler(error: unknown, showError: boolean) {
    // It takes the main back end's token, so a refusal means the same.
    if (error instanceof ApiException && error.tokenRefused) return Request.errorHandler(error, showError);
    // Other failures stay silent unless showError is set, and only an ApiException shows its own
    // message.
    if (showError) ToastUtils.show(error instanceof ApiException ? error.message : '网络异常，请稍后重试');
  },

  // Latitude goes first: 31.2 and 121.5 become location=31.2,121.5.
  GetLocationName: (latitude: number, longitude: number, options?: RequestOptions) =>
    get<LocationName>(`/api/LbsV2/GetLocationName?location=${latitude},${longitude}`, options),
  /** Each point as "latitude,longitude". */
  tencentDrivingRoutePlanning: (from: string, to: string, options?: RequestOptions) =>
    get<DrivingRoutes>(`/api/LbsV2/GetDriving?from=${from}&to=${to}`, options),
  GetLbsKey: (options?: RequestOptions) => get<string>('/api/LbsV2/GetLbsKey', options),
};
