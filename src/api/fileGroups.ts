import { AppConfig } from '@/config/AppConfig';
import type { client, Operation } from './client';
import { toRows } from './pages';
import type { RequestOptions } from './Request';

/**
 * The CRM and the ERP service keep files in groups. New ones wait in a temporary group, which the record that is saved
 * with them names; the service then moves them there.
 */
export interface GroupedFile {
  id: string;
  /** Below the service's own address. */
  filePath: string;
}

export interface FileGroups<Stored extends GroupedFile = GroupedFile> {
  /** A new temporary group. */
  controlId(options?: RequestOptions): Promise<string>;
  uploadFileInfos: Operation<FormData, Stored[]>;
  delayFileInfo: Operation<{ id: string; tmpId: string }, unknown>;
}

/** How a record names the group that its new files were uploaded into. */
export interface FilesRoot {
  /** 0 a new record, 2 one that is changed. */
  mode: 0 | 2;
  oldFkId: string;
  fkId?: string;
  fileSource: 13;
  /** The groups that belong to the record; a signature has one of its own. */
  groupNames: 'file' | 'file,sign';
  time?: string;
}

export const filesRootOf = (
  oldFkId: string,
  recordId?: string,
  groupNames: FilesRoot['groupNames'] = 'file',
): FilesRoot => ({ mode: recordId ? 2 : 0, oldFkId, fkId: recordId, fileSource: 13, groupNames });

export async function uploadInto<Stored extends GroupedFile>(
  service: Pick<FileGroups<Stored>, 'uploadFileInfos'>,
  group: string,
  files: File[],
  options?: RequestOptions,
  groupName = 'file',
) {
  const form = new FormData();
  form.append('FKId', group);
  form.append('Status', '-1');
  form.append('FileSource', '13');
  form.append('GroupName', groupName);
  for (const file of files) form.append('Files', file);
  // A single one may come without a list.
  return toRows<Stored>(await service.uploadFileInfos(form, options));
}

/** The address of a service's file, which may give it whole. */
export const fileAddress = (baseUrl: string, path?: string | null) => {
  const place = path?.trim();
  if (!place) return undefined;
  const isWhole = /^(https?:)?\/\//i.test(place);
  return new URL(isWhole ? place : `${baseUrl}/${place.replace(/^\/+/, '')}`, location.origin).href;
};

/** A file of the ERP service. */
export interface ErpFile extends GroupedFile {
  fileName?: string;
  byteLength?: number;
  /** "file" or "sign". */
  groupName?: string;
}

/** Those operations of the ERP service, for each of the systems that sign in there: `...erpFiles(client(…))`. */
export const erpFiles = ({ all, load, post, remove }: ReturnType<typeof client>) => {
  const drop = remove<{ Id: string; TmpId: string }>('/api/Files/fileInfo/delayFileInfo');
  return {
    controlId: load<string>('/api/Files/fileInfo/controlId'),
    uploadFileInfos: post<FormData, ErpFile[]>('/api/Files/fileInfo/uploadFileInfos', { harmless: true }),
    fileInfos: all<{ fkId: string; FileSource: 13; GroupName: string }, ErpFile>('/api/Files/fileInfo/fileInfos'),
    delayFileInfo: ({ id, tmpId }, options) => drop({ Id: id, TmpId: tmpId }, options),
  } satisfies FileGroups<ErpFile> & Record<string, unknown>;
};
export const erpFile = (path?: string | null) => fileAddress(AppConfig.ERP_BASE_URL, path);
