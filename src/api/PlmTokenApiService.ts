import { AppConfig } from '@/config/AppConfig';
import { setting } from '@/platform/store';
import { ApiException } from './ApiException';
import { send } from './http';

/** The token with which the PLM pages were last opened. */
export const PLM_TOKEN = setting('PLM_TOKEN', 'session', '');

/** The identity service of the PLM pages. */
export const PlmTokenApiService = {
  /** A token for the signed-in person: the server signs in for them, since no phone may hold the account's secrets. */
  async login(): Promise<{ access_token: string }> {
    const { status, body } = await send({ method: 'post', url: `${AppConfig.PLM_BASE_URL}/oauth/token` });
    if (status === 200) return body as { access_token: string };
    throw new ApiException(ApiException.ERROR_UNKNOWN, '未知错误');
  },
};
