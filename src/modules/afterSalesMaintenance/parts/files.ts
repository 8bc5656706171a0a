import { type ErpFile, erpFile, type FilesRoot, filesRootOf } from '@/api/fileGroups';
import { useControlId } from '@/components/form/useControlId';
import { AppConfig } from '@/config/AppConfig';
import { AsmApi } from '../api';

/** A record's photos ("file") or signatures ("sign"), as a form shows them. */
export const shownFiles = (files: ErpFile[] | null | undefined, group: 'file' | 'sign' = 'file') =>
  (files ?? [])
    .filter(({ groupName = 'file' }) => groupName === group)
    .map((file) => ({ ...file, url: erpFile(file.filePath)! }));

/** Where a form's new photos wait. */
export function useServiceFiles() {
  const { controlId, uploadImageService, filesRoot } = useControlId(AsmApi, AppConfig.ERP_BASE_URL);
  return {
    uploadImageService,
    /** The server insists on it, also where the record's files stay as they are. */
    uploadFiles: async (
      kept: readonly unknown[],
      record: { id?: string; files?: ErpFile[] | null },
      groups?: FilesRoot['groupNames'],
    ) => (await filesRoot(kept, record, groups)) ?? filesRootOf(await controlId(), record.id, groups),
  };
}
