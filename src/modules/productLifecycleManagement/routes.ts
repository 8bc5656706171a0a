/*
 * Registers the PLM sign-in screen, loaded on demand, with an optional redirect address.
 */
import { route } from '@/navigation/route';

export const routes = {
  PLMLogin: route<{ redirectUrl?: string } | undefined>({ title: '授权登录', screen: () => import('./PLMLogin') }),
};
