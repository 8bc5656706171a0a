/*
 * Checks how a form's new files wait in a temporary group and are handed over when its record is
 * saved. The first test runs uploads, `filesRoot` and `keepFiles` against the sandbox, in the
 * order of a real save. The other two pass hand-made services, to force a group without a name, a
 * slow upload and a lost answer. Each rendered hook holds its own group, which its calls share.
 */
import { renderHook } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { ApiException, refusal } from '@/api/ApiException';
import { client } from '@/api/client';
import { erpIdentity } from '@/api/erpIdentity';

import { afterSalesSystem } from '@/api/erpSystems';
import { erpFiles } from '@/api/fileGroups';
import { sideSend } from '@/api/sideSend';
import { AppConfig } from '@/config/AppConfig';
import { company, loseAnswer, signIn } from '@/test/sandbox';
import { filesOf, keepFiles } from '../../../server/sandbox/base/erp';
import { PASSWORD } from '../../../server/sandbox/base/people';
import { useControlId } from './useControlId';

const service = erpFiles(client({ baseUrl: AppConfig.ERP_BASE_URL, send: sideSend(afterSalesSystem) }));
const photo = (name: string) => new File([name], name, { type: 'image/jpeg' });

it('a changed record keeps its photos, gets the new ones and loses the dropped ones once it is saved', async () => {
  await signIn('employee');
  await erpIdentity.signIn('20418', PASSWORD, '1');
  const form = () => renderHook(() => useControlId(service, AppConfig.ERP_BASE_URL)).result.current;
  const names = () => filesOf(company(), 'job').map(({ fileName }) => fileName);

  const first = form();
  const photos = [await first.uploadImageService(photo('a.jpg')), await first.uploadImageService(photo('b.jpg'))];
  const root = await first.filesRoot(photos);
  expect(root).toMatchObject({ mode: 0, fkId: undefined, groupNames: 'file' });
  keepFiles(company(), 'job', root);

  const second = form();
  const record = { id: 'job', files: photos };
  expect(await second.filesRoot(photos, record)).toBeUndefined();
  const [added, mistaken] = [
    await second.uploadImageService(photo('c.jpg'), 'sign'),
    await second.uploadImageService(photo('d.jpg')),
  ];
  expect(mistaken.url).toContain('/erp/files/');
  // The record brings a and b, the uploads c and d; keeping b and c drops a and d. Of the record's
  // own files only those in a named group can be dropped.
  const change = await second.filesRoot([photos[1], added], record, 'file,sign');
  expect(change).toMatchObject({ mode: 2, fkId: 'job', groupNames: 'file,sign' });
  // Removing a takes effect only with `keepFiles`: until then the record still has both photos.
  expect(names()).toEqual(['a.jpg', 'b.jpg']);
  keepFiles(company(), 'job', change);
  expect(names()).toEqual(['b.jpg', 'c.jpg']);

  // Nothing of the record was sent when the answer to a removal is lost.
  loseAnswer('delayFileInfo');
  const failed = await form()
    .filesRoot([], { id: 'job', files: [photos[1]!] })
    .catch((error) => error);
  expect(failed).toMatchObject({ message: '删除失败', isRefusal: true });
});

it('no file goes into a group without a name, and what has none needs no group', async () => {
  const controlId = vi.fn(async () => '');
  const uploadFileInfos = vi.fn(async () => []);
  const away = { controlId, uploadFileInfos, delayFileInfo: async () => true };
  const { uploadImageService, namedRoot } = renderHook(() => useControlId(away, '/erp')).result.current;
  await expect(uploadImageService(photo('a.jpg'))).rejects.toThrow('暂时不能上传');
  expect(uploadFileInfos).not.toHaveBeenCalled();
  // With no file kept, `namedRoot` goes on without a group; with one it would reject.
  expect(await namedRoot([])).toBeUndefined();
  // It is asked for again as soon as it is needed.
  controlId.mockResolvedValue('group');
  // The same hook asks anew because a failed `controlId` clears the promise it had stored.
  expect(await namedRoot([])).toMatchObject({ oldFkId: 'group' });
});

it('removes once what the person has removed, and nothing else, however late it arrives', async () => {
  const file = (id: string, groupName?: string) => ({ id, filePath: id, groupName });
  let arrive = (_: ReturnType<typeof file>[]) => {};
  const arrival = new Promise<ReturnType<typeof file>[]>((resolve) => {
    arrive = resolve;
  });
  const delayFileInfo = vi.fn(async ({ id }: { id: string }) => {
    // The mock has already recorded the running call, so a first removal counts 1.
    const isFirst = delayFileInfo.mock.calls.filter(([asked]) => asked.id === id).length === 1;
    if (!isFirst) throw refusal('没有这个文件');
    if (id === 'late') throw new ApiException(ApiException.ERROR_CONNECT);
  });
  const slow = { controlId: async () => 'group', uploadFileInfos: () => arrival, delayFileInfo };
  const { uploadImageService, filesRoot } = renderHook(() => useControlId(slow, '/erp')).result.current;

  void uploadImageService(photo('late.jpg'));
  const record = { id: 'job', files: [file('old'), file('contract', 'contract')] };
  const saving = filesRoot([], record).catch((error) => error);
  // Arrives only after `filesRoot` has begun: did that not wait for running uploads, late would be
  // missing from what it drops.
  arrive([file('late')]);
  expect(await saving).toMatchObject({ message: '删除失败' });
  // The answer was lost, though the file had gone; then the record itself was refused.
  for (const _ of [1, 2]) expect(await filesRoot([], record)).toMatchObject({ fkId: 'job' });
  // The first save removes old and loses the answer for late, which becomes unsure. The second
  // skips old and takes the refusal of late as proof that it has gone. The third asks for nothing.
  // The contract is never touched, as its group isn't named.
  expect(delayFileInfo.mock.calls.map(([{ id }]) => id)).toEqual(['old', 'late', 'late']);
});
