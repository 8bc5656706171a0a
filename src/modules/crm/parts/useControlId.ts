import { useRef } from 'react';
import { CrmApi, type FilesRoot } from '../api';
import type { StoredFile } from '../records';
import { crmFile } from './pictures';

/** A file that was sent with a form, as its field holds it. */
export type Uploaded = StoredFile & { url: string };
const isUploaded = (file: unknown): file is Uploaded => typeof file === 'object' && file !== null && 'filePath' in file;

/**
 * Where a form's new files wait until its record is saved: a temporary group of the server's, made for the first of them.
 *
 *     const { uploadImageService, filesRoot } = useControlId();
 *     { name: 'photos', label: '照片', kind: 'photos', upload: uploadImageService }
 *     send={async ({ photos, ...record }) => CrmApi.save({ ...record, filesRoot: await filesRoot(photos) })}
 */
export function useControlId() {
  const group = useRef<{ controlId?: Promise<string>; files: Uploaded[] }>({ files: [] });
  return {
    async uploadImageService(file: File, GroupName = 'file'): Promise<Uploaded> {
      const { current } = group;
      current.controlId ??= CrmApi.controlId().catch((error) => {
        current.controlId = undefined;
        throw error;
      });
      const form = new FormData();
      form.append('FKId', await current.controlId);
      form.append('Status', '-1');
      form.append('FileSource', '13');
      form.append('GroupName', GroupName);
      form.append('Files', file);
      // The field itself shows how the upload stands.
      const [stored] = await CrmApi.uploadFileInfos(form, { showLoading: false });
      if (!stored) throw new Error('Control ID is not available');
      const uploaded = { ...stored, url: crmFile(stored.filePath)! };
      current.files.push(uploaded);
      return uploaded;
    },
    /** How the record names its new files; nothing without any. What the form has dropped leaves the group first. */
    async filesRoot(kept: readonly unknown[] = [], recordId?: string): Promise<FilesRoot | undefined> {
      const { current } = group;
      const tmpId = await current.controlId;
      if (!tmpId) return undefined;
      const ids = new Set(kept.filter(isUploaded).map(({ id }) => id));
      for (const { id } of current.files.filter((file) => !ids.has(file.id))) await CrmApi.delayFileInfo({ id, tmpId });
      current.files = current.files.filter(({ id }) => ids.has(id));
      if (!current.files.length) return undefined;
      const mode = recordId ? 2 : 0;
      return { mode, oldFkId: tmpId, fkId: recordId, fileSource: 13, groupNames: 'file' };
    },
  };
}
