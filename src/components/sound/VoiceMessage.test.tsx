/*
 * Checks that a playing voice is silenced by its own key or by holding a `HeldKey`, and that the
 * next playback begins at zero.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { HeldKey } from './HeldKey';
import { VoiceMessage } from './VoiceMessage';

it('a voice stops when somebody speaks or presses it, and starts again from its beginning', async () => {
  // The component learns of playing and stopping from the element's events, so the mocked methods
  // have to fire them.
  const tells = (event: string) =>
    function (this: HTMLMediaElement) {
      this.dispatchEvent(new Event(event));
      return Promise.resolve();
    };
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(tells('play'));
  vi.spyOn(HTMLMediaElement.prototype, 'pause').mockImplementation(tells('pause'));
  const onHold = vi.fn();
  const { container } = render(
    <>
      <VoiceMessage src="voice.m4a" />
      <HeldKey active={false} onHold={onHold} onLetGo={() => {}} onLost={() => {}} />
    </>,
  );
  const voice = container.querySelector('audio')!;
  const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }));
  for (const stop of [
    () => press('停止语音'),
    () => fireEvent.pointerDown(screen.getByRole('button', { name: '按住说话' })),
  ]) {
    await press('播放语音');
    // Any place but zero would do, to make the reset visible.
    voice.currentTime = 7;
    await stop();
    await press('播放语音');
    expect(voice.currentTime).toBe(0);
    await press('停止语音');
  }
  // Two rounds run, but just the second one holds the key.
  expect(onHold).toHaveBeenCalledOnce();
});
