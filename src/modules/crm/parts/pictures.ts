import { fileAddress } from '@/api/fileGroups';
import { AppConfig } from '@/config/AppConfig';

/** The address of a file of the CRM, which may give it whole. */
export const crmFile = (path?: string | null) => fileAddress(AppConfig.CRM_BASE_URL, path);
