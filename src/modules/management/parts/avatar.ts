import { AppConfig } from '@/config/AppConfig';

/** The address of a person's picture, which the main back end keeps; nothing without one. */
export const getAvatarUrl = (path?: string | null) =>
  path && !/^https?:\/\//i.test(path)
    ? new URL(`${AppConfig.BASE_URL}/${path.replace(/^\//, '')}`, location.origin).href
    : path || undefined;
