/*
 * Maps the screen names open to somebody not signed in to their titles, parameters and modules.
 * Each module sits behind a dynamic import, and the card screens lend only their types here, so
 * this table doesn't pull their code in.
 */
import { route } from '@/navigation/route';
import type { LicenceItem, LicenceParams } from './cards/BusinessLicenseIdentification';
import type { IdCardItem, IdCardParams } from './cards/CorporateIDCardAuthentication';

/** The screens of somebody who hasn't signed in. */
export const guestRoutes = {
  LoginByBiometrics: route({
    title: 'platform.login_nav_title',
    header: false,
    screen: () => import('./LoginByBiometrics'),
  }),
  Login: route({ title: 'platform.login_nav_title', header: false, screen: () => import('./Login') }),
  VerificationCodeLogin: route({ header: false, screen: () => import('./VerificationCodeLogin') }),
  ResetPwd: route({ title: 'platform.reset_password', screen: () => import('./ResetPwd') }),
  MainDeviceVerifyPage: route<
    { phone?: string; credential?: string; maskedPhone?: string; tid?: string | null } | undefined
  >({ header: false, screen: () => import('./MainDeviceVerifyPage') }),
  RegisteredAccount: route({ title: '申请试用', screen: () => import('./RegisteredAccount') }),
  BusinessLicenseIdentification: route<LicenceParams, LicenceItem>({
    title: '营业执照',
    // The first type is what the screen is opened with, the second what it hands back. `routes`
    // has the same name and module under another title.
    screen: () => import('./cards/BusinessLicenseIdentification'),
  }),
  CorporateIDCardAuthentication: route<IdCardParams, IdCardItem>({
    title: '身份认证',
    screen: () => import('./cards/CorporateIDCardAuthentication'),
  }),
  ApplyForTrialSuccess: route({ title: '申请试用', screen: () => import('./ApplyForTrialSuccess') }),
  GeneralWebViewBrowserForLogin: route<{ page: 'agreement' | 'privacy' }>({
    title: '用户协议和隐私政策',
    // One screen for both texts: `page` is required and chooses between them.
    screen: () => import('./GeneralWebViewBrowserForLogin'),
    example: { page: 'privacy' },
  }),
};
