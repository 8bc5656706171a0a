import { type ErpFile, erpFile } from '@/api/fileGroups';
import { useControlId } from '@/components/form/useControlId';
import { AppConfig } from '@/config/AppConfig';
import { AsmApi } from '../api';

/** A record's photos ("file") or signatures ("sign"), as a form shows them. */
export const shownFiles = (files: ErpFile[] | null | undefined, group: 'file' | 'sign' = 'file') =>
  (files ?? [])
    .filter(({ groupName = 'file' }) => groupName === group)
    .map((file) => ({ ...file, url: erpFile(file.filePath)! }));

/** Where a form's new photos wait; the server insists on their group, also where a record's files stay as they are. */
export function useServiceFiles() {
  const { uploadImageService, namedRoot: uploadFiles } = useControlId(AsmApi, AppConfig.ERP_BASE_URL);
  return { uploadImageService, uploadFiles };
}
