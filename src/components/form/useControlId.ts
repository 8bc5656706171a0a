import { useRef } from 'react';
import { ApiException, goOnAfter, refusal, taken } from '@/api/ApiException';
import {
  type FileGroups,
  type FilesRoot,
  fileAddress,
  filesRootOf,
  type GroupedFile,
  uploadInto,
} from '@/api/fileGroups';

/** A file that was sent with a form, as its field holds it. */
export type Uploaded<Stored extends GroupedFile = GroupedFile> = Stored & { url: string };
const idOf = (file: unknown) =>
  typeof file === 'object' && file !== null && 'filePath' in file ? (file as GroupedFile).id : undefined;

/** While its files are made ready the record hasn't been sent: an answer lost there means only that this step failed. */
const beforeSending = <Answer>(step: Promise<Answer>, words?: string) =>
  step.catch((error) => {
    const isLost = error instanceof ApiException && !error.isRefusal && !error.unsent;
    throw isLost ? refusal(words ?? error.message) : error;
  });

interface Group {
  controlId?: Promise<string>;
  files: GroupedFile[];
  /** The uploads under way. */
  arriving: Set<Promise<unknown>>;
  /** What was taken away, or may have been where the answer to that was lost. */
  removed: Map<string, 'gone' | 'unsure'>;
}

/**
 * Where a form's new files wait until its record is saved: a temporary group of the service's, made for the first of them.
 *
 *     const { uploadImageService, filesRoot } = useControlId(AsmApiService, AppConfig.ERP_BASE_URL);
 *     { name: 'photos', label: '照片', kind: 'photos', upload: uploadImageService }
 *     prepare={async ({ photos, ...body }) => {
 *       const root = await filesRoot(photos, record);
 *       return () => AsmApiService.save({ ...body, filesRoot: root });
 *     }}
 */
export function useControlId<Stored extends GroupedFile>(
  service: FileGroups<Stored>,
  baseUrl: string,
  /** The group of a record that was entered before and isn't saved yet, with the files in it. */
  before?: { controlId: string; files: GroupedFile[] },
) {
  const group = useRef<Group>({
    controlId: before && Promise.resolve(before.controlId),
    files: before?.files ?? [],
    arriving: new Set(),
    removed: new Map(),
  });
  const controlId = () => {
    const { current } = group;
    // Without its name the files would lie among those of everybody else who got none.
    current.controlId ??= service
      .controlId()
      .then((id) => taken(id, '文件暂时不能上传，请稍后再试'))
      .catch((error) => {
        current.controlId = undefined;
        throw error;
      });
    return current.controlId;
  };
  /** Takes a file away, once: the service doesn't know it a second time. */
  const remove = async (id: string, tmpId: string) => {
    const { removed } = group.current;
    if (removed.get(id) === 'gone') return;
    try {
      await service.delayFileInfo({ id, tmpId }, { harmless: true, showError: false });
    } catch (error) {
      const isRefusal = error instanceof ApiException && error.isRefusal;
      if (!isRefusal || !removed.has(id)) {
        if (!isRefusal) removed.set(id, 'unsure');
        throw error;
      }
    }
    removed.set(id, 'gone');
  };
  /**
   * How the record names its new files; nothing where its files stay as they are. What the form has dropped leaves
   * first: of the new ones, and of the `files` that a changed record had, as far as they are of the named groups.
   */
  async function filesRoot(
    kept: readonly unknown[] = [],
    record: { id?: string; files?: readonly (GroupedFile & { groupName?: string })[] | null } = {},
    groupNames: FilesRoot['groupNames'] = 'file',
  ): Promise<FilesRoot | undefined> {
    const { current } = group;
    // One that was dropped while it was on its way would be filed with the others.
    await Promise.allSettled(current.arriving);
    const ids = new Set(kept.map(idOf));
    const shown = (record.files ?? []).filter(({ groupName = 'file' }) => groupNames.split(',').includes(groupName));
    const had = [...shown, ...current.files];
    const dropped = had.filter(({ id }, place) => !ids.has(id) && had.findIndex((file) => file.id === id) === place);
    if (!current.files.length && !dropped.length) return undefined;
    const tmpId = await beforeSending(controlId());
    for (const { id } of dropped) await beforeSending(remove(id, tmpId), '删除失败');
    current.files = current.files.filter(({ id }) => ids.has(id));
    const isChanged = current.files.length || dropped.some((file) => shown.includes(file));
    return isChanged ? filesRootOf(tmpId, record.id, groupNames) : undefined;
  }
  async function upload(file: File, groupName?: string): Promise<Uploaded<Stored>> {
    // The field itself shows how the upload stands.
    const [stored] = await uploadInto(service, await controlId(), [file], { showLoading: false }, groupName);
    if (!stored) throw new Error('Control ID is not available');
    const uploaded = { ...stored, url: fileAddress(baseUrl, stored.filePath)! };
    group.current.files = [...group.current.files, uploaded];
    return uploaded;
  }
  return {
    uploadImageService(file: File, groupName?: string) {
      const { arriving } = group.current;
      const work = upload(file, groupName).finally(() => arriving.delete(work));
      arriving.add(work);
      return work;
    },
    filesRoot,
    /**
     * The same for a service that wants the group named where the files stay as they are, too. What has none goes out without
     * it while no group can be had.
     */
    async namedRoot(...[kept = [], record = {}, groupNames]: Parameters<typeof filesRoot>) {
      const root = await filesRoot(kept, record, groupNames);
      if (root) return root;
      const group = beforeSending(controlId());
      const name = await (kept.length ? group : group.catch(goOnAfter));
      return name ? filesRootOf(name, record.id, groupNames) : undefined;
    },
  };
}
