/*
 * Tests two ways in which a recording ends early: the storage fills up, or the person signs out
 * while the microphone opens. The recorder and the storage are mocked, and the tests play the
 * phone by calling the handlers themselves.
 */
import { expect, it, vi } from 'vitest';
import { startRecorder } from '@/platform/recorder';
import { keepPart } from './kept';
import { createPlanRecording } from './session';

vi.mock('@/platform/recorder', () => ({ startRecorder: vi.fn() }));
vi.mock('@/platform/microphone', () => ({
  MicrophoneLock: { canUseMicrophone: () => true },
  requestMicrophonePermission: async () => true,
}));
vi.mock('./kept', async (original) => ({
  ...(await original<object>()),
  keepPart: vi.fn(async () => true),
  // Storing the list entry succeeds here, so keepPart alone decides whether a write fails.
  keepRecording: async () => true,
}));

it('ends at once when the phone has no more room, and keeps what was stored until then', async () => {
  const recorder = { stop: async () => undefined, pause() {}, resume() {}, level: () => 0 };
  vi.mocked(startRecorder).mockResolvedValue(recorder);
  const cut = vi.fn();
  const session = await createPlanRecording({ planId: '7', dispatchId: '7-30211' }, { tick() {}, cut });
  const hear = vi.mocked(startRecorder).mock.calls[0]![0]!.onPart!;
  hear(new Blob(['abc'], { type: 'audio/mp4' }));
  // Writes are queued, so the first must have reached keepPart before the next line arms the
  // failure; otherwise the first part could take it.
  await vi.waitFor(() => expect(keepPart).toHaveBeenCalledTimes(1));
  vi.mocked(keepPart).mockResolvedValueOnce(false);
  hear(new Blob(['def'], { type: 'audio/mp4' }));
  await vi.waitFor(() => expect(cut).toHaveBeenCalled());
  // Only "abc" was stored: one part of 3 bytes. The failed "def" counts in neither number.
  expect(await session.finish()).toMatchObject({ parts: 1, size: 3 });
});

it('doesn’t begin for the next person when the phone opens its microphone after somebody has signed out', async () => {
  const recorder = { stop: vi.fn(async () => undefined), pause() {}, resume() {}, level: () => 0 };
  const leaving = new AbortController();
  vi.mocked(startRecorder).mockImplementationOnce(async () => {
    // Aborts after the check that follows the permission, so only the check after the recorder's
    // start can catch it.
    leaving.abort();
    return recorder;
  });
  const begun = createPlanRecording({ planId: '7', dispatchId: '7-30211' }, { tick() {}, cut() {} }, leaving.signal);
  await expect(begun).rejects.toThrow();
  expect(recorder.stop).toHaveBeenCalled();
});
