import { type ErpFile, erpFile } from '@/api/fileGroups';
import { ErpApiService } from '../api';
import type { Attachment } from '../records';

/** A stored file as a form's field and a page show it. */
export const attachmentOf = ({ id, filePath, fileName, byteLength }: ErpFile): Attachment => ({
  id,
  filePath,
  url: erpFile(filePath) ?? '',
  name: fileName || '附件',
  size: byteLength,
});

/** The files that the service has of a cost. */
export const attachmentsOf = async (id?: string): Promise<Attachment[]> =>
  id ? (await ErpApiService.fileInfos({ fkId: id, FileSource: 13, GroupName: 'file' })).map(attachmentOf) : [];
