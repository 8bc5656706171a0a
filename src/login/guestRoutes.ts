import { route } from '@/navigation/route';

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
    { phone?: string; credential?: string; maskedPhone?: string; tid?: number | null } | undefined
  >({ header: false, screen: () => import('./MainDeviceVerifyPage') }),
  GeneralWebViewBrowserForLogin: route<{ page: 'agreement' | 'privacy' }>({
    title: '用户协议和隐私政策',
    screen: () => import('./GeneralWebViewBrowserForLogin'),
    example: { page: 'privacy' },
  }),
};
