/*
 * Runs useRecorder against a fake MediaRecorder and a microphone permission that the test grants
 * when it likes. Passing time is faked by replacing performance.now, while the hook's interval
 * keeps ticking in real time, hence the waitFor calls. The cases are a plain recording, one that
 * reaches the limit, and one released before the microphone was allowed.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { useRecorder } from './useRecorder';

class FakeRecorder {
  static isTypeSupported = (type: string) => type === 'audio/webm';
  state = 'inactive';
  mimeType = 'audio/webm;codecs=opus';
  ondataavailable!: (event: { data: Blob }) => void;
  onstop!: () => void;
  start() {
    this.state = 'recording';
  }
  stop() {
    this.state = 'inactive';
    // The data has to come before onstop, as in a browser. Its five bytes are the file size the
    // first test expects.
    this.ondataavailable({ data: new Blob(['sound']) });
    this.onstop();
  }
}

/** A phone on which the person still has to allow the microphone. */
function phone() {
  let allow = () => {};
  const stopped = vi.fn();
  const sound = { getTracks: () => [{ stop: stopped }] };
  // One promise answers each request of a test, so after allow() a later start gets the sound
  // without waiting.
  const allowed = new Promise((done) => {
    allow = () => done(sound);
  });
  vi.stubGlobal('MediaRecorder', FakeRecorder);
  vi.stubGlobal('navigator', { permissions: undefined, mediaDevices: { getUserMedia: () => allowed } });
  return { allow: () => allow(), stopped };
}

it('gives what was spoken, as the file that it is', async () => {
  const { allow } = phone();
  allow();
  const onRecorded = vi.fn();
  const { result } = renderHook(() => useRecorder({ onRecorded }));
  await act(() => result.current.start());
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 3000);
  await act(() => result.current.stop());
  const [{ file, seconds }] = onRecorded.mock.lastCall!;
  expect([file.name.split('.').at(-1), file.type, file.size, seconds]).toEqual(['webm', 'audio/webm', 5, 3]);
});

it('records no more than a minute, and sends it only when the key is let go', async () => {
  const { allow, stopped } = phone();
  allow();
  const onRecorded = vi.fn();
  const { result } = renderHook(() => useRecorder({ onRecorded }));
  for (const [end, times] of [
    ['drop', 0],
    ['stop', 1],
  ] as const) {
    // Calls from the first round would otherwise satisfy the wait for the freed microphone at
    // once.
    stopped.mockClear();
    await act(() => result.current.start());
    // 61 seconds is past the limit of 60, so the next tick of the hook ends the recording while
    // the key still counts as held.
    const now = vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 61_000);
    await waitFor(() => expect(result.current.isFull).toBe(true));
    // The microphone is free again before the finger has left the key.
    await waitFor(() => expect(stopped).toHaveBeenCalled());
    expect(onRecorded).not.toHaveBeenCalled();
    await act(() => result.current[end]());
    expect(onRecorded).toHaveBeenCalledTimes(times);
    now.mockRestore();
  }
  // The recording carries the recorder's own length. Only the number that the hook shows is capped
  // at 60.
  expect(onRecorded.mock.lastCall![0].seconds).toBe(61);
});

it('records nothing, and frees the microphone, when the key was let go before it was allowed', async () => {
  const { allow, stopped } = phone();
  const onRecorded = vi.fn();
  const { result } = renderHook(() => useRecorder({ onRecorded }));
  const started = result.current.start();
  // Not awaited, because stop must run while start is still waiting for the permission.
  const ended = result.current.stop();
  allow();
  await act(() => Promise.all([started, ended]));
  expect(result.current.seconds).toBeUndefined();
  expect(onRecorded).not.toHaveBeenCalled();
  // Once after the question, once after the recording.
  expect(stopped).toHaveBeenCalledTimes(2);
  // The cancelled start leaves nothing behind that would block the next one.
  await act(() => result.current.start());
  expect(result.current.seconds).toBe(0);
});
