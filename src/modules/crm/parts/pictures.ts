import { AppConfig } from '@/config/AppConfig';

/** The address of a file of the CRM. */
export const crmFile = (path?: string | null) =>
  path ? new URL(`${AppConfig.CRM_BASE_URL}/${path}`, location.origin).href : undefined;
