import { route } from '@/navigation/route';

/** The screens of the sign-in, in their order. */
export const guestRoutes = {
  Login: route({ title: 'platform.login_nav_title', header: false, screen: () => import('./Login') }),
};
