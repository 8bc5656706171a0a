import { AppConfig } from '@/config/AppConfig';

/** The address of a file of the CRM, which may give it whole. */
export const crmFile = (path?: string | null) => {
  const place = path?.trim();
  if (!place) return undefined;
  const isWhole = /^(https?:)?\/\//i.test(place);
  return new URL(isWhole ? place : `${AppConfig.CRM_BASE_URL}/${place.replace(/^\/+/, '')}`, location.origin).href;
};
