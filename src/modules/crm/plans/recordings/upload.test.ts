/*
 * Takes one recording through broken-off uploads, with the calls to the CRM and the plans mocked,
 * while its parts and its record go through `kept` as they do in use. Before each test two parts
 * and the record are stored; the tests then read the record back to see which steps were noted.
 * What one try leaves in storage is the input of the next, so the order of the mocked answers
 * matters. The last tests cover putting the sound together and when an uploaded one expires.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { CrmApi } from '../../api';
import { PlanApi } from '../api';
import { isExpired, keepPart, keepRecording, type LocalPlanRecording, listPlanRecordings, soundOf } from './kept';
import { uploadPlanRecording } from './upload';

/**
 * `size` and `parts` fit what is stored before each test: two parts of three bytes make 6.
 */
const recording: LocalPlanRecording = {
  planId: '7',
  dispatchId: '7-30211',
  name: 'recording-1',
  type: 'audio/mp4',
  size: 6,
  duration: 2.5,
  createdAt: '2027-03-09T02:00:00.000Z',
  recordingStartTime: '2027-03-09 10:00:00',
  recordingEndTime: '2027-03-09 10:00:02',
  fileName: '计划录音_20270309_100000.m4a',
  parts: 2,
};

beforeEach(async () => {
  await keepPart(recording, 0, new Blob(['abc']));
  await keepPart(recording, 1, new Blob(['def']));
  await keepRecording(recording);
});

it('goes on where an upload broke off, and keeps how far it came', async () => {
  vi.spyOn(CrmApi, 'controlId').mockResolvedValue('group');
  vi.spyOn(PlanApi, 'cALGetPlanDetailInfo').mockResolvedValue({});
  const upload = vi.spyOn(CrmApi, 'uploadFileInfos').mockResolvedValue([{ id: 'f' } as never]);
  const attach = vi.spyOn(PlanApi, 'cALSaveRecording').mockRejectedValueOnce(new Error('连接失败'));
  await expect(uploadPlanRecording(recording, () => {})).rejects.toThrow('连接失败');

  // The group and the upload were noted before the attaching failed, so both are in the stored
  // record.
  const [half] = await listPlanRecordings(recording);
  expect(half).toMatchObject({ uploadControlId: 'group', fileUploaded: true });
  // An answer that names another `dispatchId` is refused before anything is noted, so `half` still
  // serves for the third try.
  attach.mockResolvedValueOnce({ dispatchId: 'another', filePath: 'x' });
  await expect(uploadPlanRecording(half!, () => {})).rejects.toThrow('录音保存结果异常，请重试');
  attach.mockResolvedValueOnce({ dispatchId: recording.dispatchId, filePath: 'x' });
  await uploadPlanRecording(half!, () => {});
  expect(upload).toHaveBeenCalledOnce();
  const [done] = await listPlanRecordings(recording);
  expect(done?.remote).toEqual({ dispatchId: recording.dispatchId, filePath: 'x' });
});

it('finds a recording in its plan whose answer was lost, and doesn’t bring it there twice', async () => {
  const attach = vi.spyOn(PlanApi, 'cALSaveRecording').mockRejectedValue(new Error('没有收到回音'));
  const ask = vi.spyOn(PlanApi, 'cALGetPlanDetailInfo').mockRejectedValue(new Error('连接失败'));
  // `fileUploaded` makes the upload ask the plan first. As that question fails, nothing is saved:
  // the recording might be there already.
  const half = { ...recording, uploadControlId: 'group', fileUploaded: true };
  await expect(uploadPlanRecording(half, () => {})).rejects.toThrow('连接失败');
  expect(attach).not.toHaveBeenCalled();
  // The "T" differs from the recording's own start, but the two are compared as times, not as
  // text.
  const there = { fileUrl: 'x', recordingStartTime: '2027-03-09T10:00:00' };
  // The first answer lets the saving begin; the second, asked for after it failed, shows that the
  // recording arrived.
  ask.mockResolvedValueOnce({ recordings: [] }).mockResolvedValueOnce({ recordings: [there] });
  await uploadPlanRecording(half, () => {});
  expect((await listPlanRecordings(recording))[0]?.remote).toEqual({ dispatchId: recording.dispatchId, fileUrl: 'x' });
  expect(attach).toHaveBeenCalledOnce();
});

it('puts a sound together from what was stored as it came, or not at all', async () => {
  expect(await (await soundOf(recording))?.text()).toBe('abcdef');
  // With two of three parts there is no sound at all, instead of a shortened one.
  expect(await soundOf({ ...recording, parts: 3 })).toBeUndefined();
});

it.each([
  ['2027-03-02T02:00:00.000Z', true],
  ['2027-03-02T02:00:01.000Z', false],
  [undefined, false],
])('uploaded %s, a week later removed: %s', (uploadedAt, expired) => {
  // Exactly seven days count as expired, one second less doesn't. Without `remote` a recording
  // stays, however old it is.
  const now = Date.parse('2027-03-09T02:00:00.000Z');
  expect(isExpired({ ...recording, remote: {}, uploadedAt }, now)).toBe(expired);
  expect(isExpired({ ...recording, uploadedAt }, now)).toBe(false);
});
