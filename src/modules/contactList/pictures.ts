import { fileAddress } from '@/api/fileGroups';
import { AppConfig } from '@/config/AppConfig';

/** The whole address of a picture that the liaison back end keeps. */
export const pictureAt = (path: string) => fileAddress(AppConfig.CONTACT_BASE_URL, path) ?? '';
