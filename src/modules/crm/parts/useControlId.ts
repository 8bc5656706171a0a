import type { Uploaded as UploadedTo } from '@/components/form/useControlId';
import { useControlId as useFileGroup } from '@/components/form/useControlId';
import { AppConfig } from '@/config/AppConfig';
import { CrmApi } from '../api';
import type { StoredFile } from '../records';

export type Uploaded = UploadedTo<StoredFile>;
/** Where the new files of a form of the CRM wait. */
export const useControlId = () => useFileGroup(CrmApi, AppConfig.CRM_BASE_URL);
