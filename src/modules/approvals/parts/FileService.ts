import { refusal } from '@/api/ApiException';
import { resultOf } from '@/api/answer';
import { send } from '@/api/http';
import { writtenBy } from '@/api/ids';
import { AppConfig } from '@/config/AppConfig';

/** A file as the file service knows it. */
interface StoredFile {
  fileRecordId: string;
  url: string;
}

const at = (path: string) => `${AppConfig.FILE_SERVICE_BASE_URL}/dbfile/allowAnyBase/${path}`;

/** Stores files and says where they are. The service's key stays on our server, which adds it on the way. */
export const FileService = {
  getFileUrl(fileRecordId: string): string {
    const id = fileRecordId.trim();
    if (!id) throw refusal('fileRecordId不能为空');
    return `${at('GetBlobByName')}?fileRecordId=${encodeURIComponent(id)}`;
  },

  async uploadFile(file: File): Promise<StoredFile> {
    const data = new FormData();
    data.append('file', file);
    const answer = await send({ method: 'post', url: at('UploadFormFile'), data });
    const { blobFileId } = (resultOf(answer) ?? {}) as { blobFileId?: string };
    if (!blobFileId) throw refusal('文件服务返回数据异常');
    const fileRecordId = writtenBy(AppConfig.FILE_SERVICE_BASE_URL, blobFileId);
    return { fileRecordId, url: FileService.getFileUrl(fileRecordId) };
  },
};
