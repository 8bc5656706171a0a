import { AppConfig } from '@/config/AppConfig';
import { setting } from '@/platform/store';
import { ApiException } from './ApiException';
import { send } from './http';
import { ownToken } from './session';

/** The token with which the PLM pages were last opened. */
export const PLM_TOKEN = setting('PLM_TOKEN', 'session', '');

interface PlmToken {
  access_token: string;
}

/** The identity service of the PLM pages. */
export const PlmTokenApiService = {
  /**
   * A token for the signed-in person: the server signs in for them, since no phone may hold the account's secrets.
   * A refusal fails with the service's own code, such as "invalid_grant".
   */
  async login(): Promise<PlmToken> {
    const url = `${AppConfig.PLM_BASE_URL}/oauth/token`;
    const answer = await send({ method: 'post', url, headers: await ownToken() }).catch(() => undefined);
    const { access_token, error } = (answer?.body ?? {}) as Partial<PlmToken> & { error?: unknown };
    if (access_token) return { access_token };
    throw typeof error === 'string' ? error : new ApiException(ApiException.ERROR_UNKNOWN, '未知错误');
  },
};
