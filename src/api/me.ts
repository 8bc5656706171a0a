import { AppEventNames } from '@/events/app';
import { emit } from '@/events/bus';
import { translate } from '@/translations';
import { ApiException } from './ApiException';
import { bossPerson } from './bossPerson';
import { signedInUser } from './session';

/**
 * The signed-in person, for operations that want to know whom they are about: `const { userGuid } = await me()`. The
 * management back end knows them by their `personId`.
 * Without one the session is over: the call fails, and the sign-in opens as it does when the server refuses the token.
 */
export async function me() {
  const user = await signedInUser();
  if (user?.userGuid) return { ...user, ...bossPerson(user) };
  emit(AppEventNames.ERROR_TOKEN_EXPIRED);
  throw new ApiException(ApiException.ERROR_UNAUTHORIZED, translate('platform.unauthorized'));
}
